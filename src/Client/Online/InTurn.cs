using Zarn.Online.Errors;

namespace Zarn.Online;

/// <summary>
/// Runs errands one after another that must not overtake each other, such as everything that spends money. If the league doesn't answer
/// one of them, the following ones are refused instead of waiting.
/// </summary>
public sealed class InTurn
{
    /// <summary>How long an errand waits for the one before it.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    private readonly SemaphoreSlim _turn = new(1);
    private Errand? _first;

    /// <summary>The result of an errand that was refused, because the one before it is still on its way.</summary>
    public static Code Busy { get; } = ServiceError.CreateZarnError(FeatureCode.RequestManager, FeatureRequestManagerCode.RegisterRequest, (int)PlatformRequestManagerCode.AlreadyRunning);

    /// <summary>Runs a part of an errand when the ones before it have ended.</summary>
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
