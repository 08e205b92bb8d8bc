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

    /// <summary>Repeats an attempt until it succeeds, with a pause after each failure.</summary>
    public async Task Repeat(Func<Task<bool>> succeeds, CancellationToken ended)
    {
        for (int failures = 1; !await succeeds(); failures++)
            await Task.Delay(After(failures), Time.Provider, ended);
    }
}
