using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online.Retries;

/// <summary>Repeats a piece of work after passing troubles, with growing pauses, as long as its policy allows.</summary>
public static class RetryMechanism
{
    // From here on the pauses don't grow any more.
    private const int MostDoublings = 30;

    /// <summary>Between silences that don't count. There may be many, and once somebody is there again nobody should wait for long.</summary>
    private static readonly GrowingPause _pauseAfterSilence = new(TimeSpan.FromMilliseconds(250), TimeSpan.FromSeconds(2));

    /// <summary>Runs attempts one after the other until one brings a lasting result. When none does, the last one's result or exception is the outcome.</summary>
    /// <param name="attempt">One attempt; it ends when the limit's token fires, and renews the limit when it hears something.</param>
    /// <param name="isPassing">Whether another attempt may bring a better result.</param>
    /// <param name="isSilence">Whether an attempt threw because nobody answered, which may pass too. Whatever else it throws is the end.</param>
    /// <param name="policy">How often, how patiently and how long altogether.</param>
    /// <param name="cancellationToken">Gives it up.</param>
    /// <exception cref="TimeoutException">The policy's time was up before an attempt or a pause had ended, and nothing was heard in it.</exception>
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

    /// <summary>Half the policy's delay at first, then about twice as long each time.</summary>
    internal static TimeSpan Pause(RetryPolicy policy, int retry)
    {
        long growing = policy.RetryDelay * ((1L << Math.Min(retry, MostDoublings)) - 1) / 2;
        return TimeSpan.FromMilliseconds(Math.Clamp(growing, 0, Math.Max(policy.RetryMaxDelay, 0)));
    }
}
