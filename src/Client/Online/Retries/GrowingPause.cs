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

    /// <summary>Tries something until it succeeds, with a pause after each failure.</summary>
    public async Task Repeat(Func<Task<bool>> succeeds, CancellationToken ended)
    {
        for (int failures = 1; !await succeeds(); failures++)
            await Task.Delay(After(failures), Time.Provider, ended);
    }
}
