using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online.Retries;

/// <summary>Repeats a piece of work after passing troubles, with growing pauses, as long as its policy allows.</summary>
public static class RetryMechanism
{
    // From here on the pauses don't grow any more.
    private const int MostDoublings = 30;

    /// <summary>Runs attempts one after the other until one brings a lasting result. When none does, the last one's result or exception is the outcome.</summary>
    /// <param name="attempt">One attempt; it ends when its token fires.</param>
    /// <param name="isPassing">Whether another attempt may bring a better result.</param>
    /// <param name="isPassingFailure">The same for an attempt that threw.</param>
    /// <param name="policy">How often, how patiently and how long altogether.</param>
    /// <param name="cancellationToken">Gives it up.</param>
    /// <exception cref="TimeoutException">The policy's time was up before an attempt or a pause had ended.</exception>
    public static async Task<T> Execute<T>(
        Func<CancellationToken, Task<T>> attempt, Func<T, bool> isPassing, Func<Exception, bool> isPassingFailure, RetryPolicy policy, CancellationToken cancellationToken)
    {
        // Answers take real time, also where a test moves the game's clock by hand.
        using CancellationTokenSource limit = new((policy.Timeout ?? TimeoutPolicy.NoTimeout).Duration);
        using CancellationTokenSource either = CancellationTokenSource.CreateLinkedTokenSource(limit.Token, cancellationToken);
        try
        {
            for (int retries = 0; ; retries++)
            {
                bool isLast = retries >= policy.RetryCount;
                try
                {
                    T result = await attempt(either.Token).ConfigureAwait(false);
                    if (isLast || !isPassing(result))
                        return result;
                }
                catch (Exception failure) when (!isLast && isPassingFailure(failure))
                {
                    Logger.DebugLocal(LogCategory.RetryMechanism, "An attempt failed: {0}", failure.Message);
                }
                await Task.Delay(Pause(policy, retries + 1), Time.Provider, either.Token).ConfigureAwait(false);
                Logger.WarningLocal(LogCategory.RetryMechanism, "Failed, retrying");
            }
        }
        catch (OperationCanceledException) when (limit.IsCancellationRequested && !cancellationToken.IsCancellationRequested)
        {
            throw new TimeoutException($"Not done within {policy.Timeout?.Timeout} ms.");
        }
    }

    /// <summary>Half the policy's delay at first, then about twice as long each time.</summary>
    internal static TimeSpan Pause(RetryPolicy policy, int retry)
    {
        long growing = policy.RetryDelay * ((1L << Math.Min(retry, MostDoublings)) - 1) / 2;
        return TimeSpan.FromMilliseconds(Math.Clamp(growing, 0, Math.Max(policy.RetryMaxDelay, 0)));
    }
}
