using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online.Retries;

/// <summary>Repeats an attempt after failures that may pass, with growing pauses, as often as its policy allows.</summary>
public static class RetryMechanism
{
    // After this number of retries, the pauses don't grow any more.
    private const int MostDoublings = 30;

    /// <summary>
    /// The pauses after missing answers that don't count. There may be many, and when the league is back, the player shouldn't wait for long.
    /// </summary>
    private static readonly GrowingPause _pauseAfterSilence = new(TimeSpan.FromMilliseconds(250), TimeSpan.FromSeconds(2));

    /// <summary>
    /// Repeats an attempt until its result is final. If that never happens, the last attempt's result or exception is returned.
    /// </summary>
    /// <param name="attempt">One attempt. It must end when the limit's token is cancelled, and renew the limit when a part of an answer
    /// arrives.</param>
    /// <param name="isPassing">Whether another attempt after this result may help.</param>
    /// <param name="isSilence">Whether an attempt has thrown because there was no answer, which may pass as well. Any other exception is final.</param>
    /// <param name="policy">The number of attempts, the pauses and the time limit.</param>
    /// <param name="cancellationToken">Cancels the attempts.</param>
    /// <exception cref="TimeoutException">The policy's time was up, and no part of an answer had arrived for that long.</exception>
    internal static async Task<T> Execute<T>(
        Func<SilenceLimit, Task<T>> attempt, Func<T, bool> isPassing, Func<Exception, bool> isSilence, RetryPolicy policy, CancellationToken cancellationToken)
    {
        using SilenceLimit limit = new((policy.Timeout ?? TimeoutPolicy.NoTimeout).Duration, cancellationToken);
        try
        {
            for (int retries = 0, silences = 0; ;)
            {
                TimeSpan pause;
                try
                {
                    T result = await attempt(limit).ConfigureAwait(false);
                    if (retries >= policy.RetryCount || !isPassing(result))
                        return result;
                    pause = Pause(policy, ++retries);
                }
                catch (Exception silence) when (isSilence(silence) && (policy.OutlastsSilence || retries < policy.RetryCount))
                {
                    Logger.DebugLocal(LogCategory.RetryMechanism, "Nobody has answered: {0}", silence.Message);
                    pause = policy.OutlastsSilence ? _pauseAfterSilence.After(++silences) : Pause(policy, ++retries);
                }
                await Task.Delay(pause, Time.Provider, limit.Token).ConfigureAwait(false);
                Logger.WarningLocal(LogCategory.RetryMechanism, "Failed, retrying");
            }
        }
        catch (OperationCanceledException) when (limit.IsReached && !cancellationToken.IsCancellationRequested)
        {
            throw new TimeoutException($"Not done within {policy.Timeout?.Timeout} ms.");
        }
    }

    /// <summary>The pause before a retry: half of the policy's delay at first, then about twice as long each time.</summary>
    internal static TimeSpan Pause(RetryPolicy policy, int retry)
    {
        long growing = policy.RetryDelay * ((1L << Math.Min(retry, MostDoublings)) - 1) / 2;
        return TimeSpan.FromMilliseconds(Math.Clamp(growing, 0, Math.Max(policy.RetryMaxDelay, 0)));
    }
}
