namespace Zarn.Online.Utils;

/// <summary>
/// Runs requests about the same data one after another. Each answer is stored before the next request is sent, so an old answer can
/// never replace a newer one.
/// </summary>
public sealed class OneByOne
{
    private readonly SemaphoreSlim _turn = new(1);

    /// <summary>Sends a request when all earlier ones are finished. Storing the answer must be part of <paramref name="ask"/>.</summary>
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
