namespace Zarn.Online.Utils;

/// <summary>
/// Questions about one thing, in the order in which they come up: what the league says is taken over before it is asked again, so no
/// older answer comes later and undoes a newer one.
/// </summary>
public sealed class OneByOne
{
    private readonly SemaphoreSlim _turn = new(1);

    /// <summary>Asks once all earlier questions are settled. Taking the answer over is part of it.</summary>
    public async Task<T> Run<T>(Func<Task<T>> ask)
    {
        await _turn.WaitAsync();
        try
        {
            return await ask();
        }
        finally
        {
            _turn.Release();
        }
    }
}
