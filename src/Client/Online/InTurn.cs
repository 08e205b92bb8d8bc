using Zarn.Online.Errors;

namespace Zarn.Online;

/// <summary>
/// Lets errands that mustn't overtake each other do one after the other, such as all that spend. But nobody waits behind one that the
/// league doesn't answer: nothing happens then.
/// </summary>
public sealed class InTurn
{
    /// <summary>So long it takes to be sure that the one before isn't merely slow.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    private readonly SemaphoreSlim _turn = new(1);
    private Errand? _first;

    /// <summary>Told when something else was still on its way, so that nothing has happened.</summary>
    public static Code Busy { get; } = ServiceError.CreateZarnError(FeatureCode.RequestManager, FeatureRequestManagerCode.RegisterRequest, (int)PlatformRequestManagerCode.AlreadyRunning);

    /// <summary>Does a part of an errand when it is its turn.</summary>
    public async Task<OnlineAsyncResult<T>> Run<T>(Errand errand, Func<Task<OnlineAsyncResult<T>>> work) where T : notnull
    {
        if (!await _turn.WaitAsync(_first is { IsOnItsWay: true } ? TimeSpan.Zero : _patience, errand.Leaving))
            return Busy;
        _first = errand;
        try
        {
            return await work();
        }
        finally
        {
            _first = null;
            _turn.Release();
        }
    }
}
