using Zarn.Engine;

namespace Zarn.Online.Retries;

/// <summary>Pauses between attempts: each is twice as long as the one before, up to a limit.</summary>
public readonly record struct GrowingPause(TimeSpan First, TimeSpan Longest)
{
    public TimeSpan After(int failures)
    {
        TimeSpan pause = First;
        for (int i = 1; i < failures && pause < Longest; i++)
            pause *= 2;
        return pause < Longest ? pause : Longest;
    }

    /// <summary>Repeats an attempt until its outcome is final, with a pause after each other one, and returns that outcome.</summary>
    /// <param name="attempt">One attempt.</param>
    /// <param name="isFinal">Whether the outcome is a success, or a failure that another attempt wouldn't change.</param>
    /// <param name="ended">Cancels the pauses, and with them the whole.</param>
    public async Task<T> Repeat<T>(Func<Task<T>> attempt, Predicate<T> isFinal, CancellationToken ended)
    {
        for (int failures = 1; ; failures++)
        {
            T outcome = await attempt();
            if (isFinal(outcome))
                return outcome;
            await Task.Delay(After(failures), Time.Provider, ended);
        }
    }

    /// <summary>Repeats an attempt until it succeeds, with a pause after each failure.</summary>
    public Task Repeat(Func<Task<bool>> succeeds, CancellationToken ended) => Repeat(succeeds, static hasSucceeded => hasSucceeded, ended);
}
