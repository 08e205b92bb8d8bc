using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online.Retries;

/// <summary>Repeats an attempt after failures that may pass, with growing pauses, as often as its policy allows.</summary>
public static class RetryMechanism
{
    // After this number of retries, the pauses don't grow any more.
    private const int MostDoublings = 30;

    /// <summary>
    /// Repeats an attempt until its result is final. If that never happens, the last attempt's result or exception is returned.
    /// </summary>
    /// <param name="attempt">One attempt. It must end when the limit's token is cancelled, and renew the limit when a part of an answer
    /// arrives.</param>
    /// <param name="isPassing">Whether another attempt after this result may help.</param>
    /// <param name="isPassingFailure">The same for an attempt that has thrown.</param>
    /// <param name="policy">The number of attempts, the pauses and the time limit.</param>
    /// <param name="cancellationToken">Cancels the attempts.</param>
    /// <exception cref="TimeoutException">The policy's time was up, and no part of an answer had arrived for that long.</exception>
    internal static async Task<T> Execute<T>(
        Func<SilenceLimit, Task<T>> attempt, Func<T, bool> isPassing, Func<Exception, bool> isPassingFailure, RetryPolicy policy, CancellationToken cancellationToken)
    {
        using SilenceLimit limit = new((policy.Timeout ?? TimeoutPolicy.NoTimeout).Duration, cancellationToken);
        try
        {
            for (int retries = 0; ; retries++)
            {
                bool isLast = retries >= policy.RetryCount;
                try
                {
                    T result = await attempt(limit).ConfigureAwait(false);
                    if (isLast || !isPassing(result))
                        return result;
                }
                catch (Exception failure) when (!isLast && isPassingFailure(failure))
                {
                    Logger.DebugLocal(LogCategory.RetryMechanism, "An attempt failed: {0}", failure.Message);
                }
                await Task.Delay(Pause(policy, retries + 1), Time.Provider, limit.Token).ConfigureAwait(false);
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
