using Zarn.Engine;

namespace Zarn.Online.Retries;

/// <summary>How long to wait before trying again: twice as long after every failure in a row, up to a limit.</summary>
public readonly record struct GrowingPause(TimeSpan First, TimeSpan Longest)
{
    public TimeSpan After(int failures)
    {
        TimeSpan pause = First;
        for (int i = 1; i < failures && pause < Longest; i++)
            pause *= 2;
        return pause < Longest ? pause : Longest;
    }

    /// <summary>Tries something until it has an outcome that lasts, with a pause after each other one, and gives back that outcome.</summary>
    /// <param name="attempt">Tries it once.</param>
    /// <param name="isFinal">Whether an outcome lasts: a success, or a failure that another attempt wouldn't change.</param>
    /// <param name="ended">Ends a pause, and with it the whole.</param>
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

    /// <summary>Tries something until it succeeds, with a pause after each failure.</summary>
    public Task Repeat(Func<Task<bool>> succeeds, CancellationToken ended) => Repeat(succeeds, static hasSucceeded => hasSucceeded, ended);
}
