using System.Diagnostics;

namespace Zarn.League.Hosting;

/// <summary>
/// Limits how much each caller may do: so much at once, which then comes back bit by bit. Works it out only when asked; the framework's
/// own limiters run a timer ten times a second, even while nobody plays.
/// </summary>
/// <param name="atOnce">How much a caller may do who hasn't done anything for long.</param>
/// <param name="comesBack">How long it takes until one more is allowed.</param>
internal sealed class Allowance(double atOnce, TimeSpan comesBack)
{
    /// <summary>From this number of callers on, those with a full allowance are removed from the list.</summary>
    private const int ManyPeople = 1000;

    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(10);

    private readonly Lock _reckoning = new();
    private readonly Dictionary<string, TimeSpan> _wholeAgain = [];
    private int _cleanedAt = ManyPeople;

    /// <summary>Whether the caller may do so much now. If so, it is counted.</summary>
    public bool Take(string who, double much = 1)
    {
        lock (_reckoning)
        {
            TimeSpan now = Stopwatch.GetElapsedTime(0), whole = WholeAgain(who, now) + (much * comesBack);
            if (whole - now > atOnce * comesBack)
                return false;
            Keep(who, whole, now);
            return true;
        }
    }

    /// <summary>
    /// Counts something that is done in any case. The caller may end up with less than nothing, and then has to wait longer, but not for
    /// minutes: whoever shares his address waits with him.
    /// </summary>
    public void Charge(string who, double much)
    {
        lock (_reckoning)
        {
            TimeSpan now = Stopwatch.GetElapsedTime(0), whole = WholeAgain(who, now) + (much * comesBack), latest = now + (atOnce * comesBack) + _longestWait;
            Keep(who, whole < latest ? whole : latest, now);
        }
    }

    /// <summary>Waits until the caller may do so much. A caller who does one thing after the other never waits for long.</summary>
    /// <returns>False when the wait would be too long; then nothing is counted.</returns>
    public async ValueTask<bool> Wait(string who, double much, CancellationToken gone)
    {
        TimeSpan wait;
        lock (_reckoning)
        {
            TimeSpan now = Stopwatch.GetElapsedTime(0), whole = WholeAgain(who, now) + (much * comesBack);
            wait = whole - now - (atOnce * comesBack);
            if (wait > _longestWait)
                return false;
            Keep(who, whole, now);
        }
        if (wait > TimeSpan.Zero)
            await Task.Delay(wait, gone);
        return true;
    }

    private TimeSpan WholeAgain(string who, TimeSpan now) => _wholeAgain.TryGetValue(who, out TimeSpan whole) && whole > now ? whole : now;

    private void Keep(string who, TimeSpan whole, TimeSpan now)
    {
        _wholeAgain[who] = whole;
        if (_wholeAgain.Count > _cleanedAt)
            Forget(now);
    }

    private void Forget(TimeSpan now)
    {
        foreach ((string who, TimeSpan whole) in _wholeAgain)
            if (whole <= now)
                _wholeAgain.Remove(who);
        _cleanedAt = Math.Max(ManyPeople, 2 * _wholeAgain.Count);
    }
}
