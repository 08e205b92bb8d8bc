using System.Diagnostics;

namespace Zarn.League.Hosting;

/// <summary>
/// How much each may do: so much at once, which then comes back bit by bit. It reckons only when it is asked. The limiters of the
/// framework look at the clock ten times a second, also while nobody plays.
/// </summary>
/// <param name="atOnce">How much one may who hasn't done anything for long.</param>
/// <param name="comesBack">How long one of it takes to come back.</param>
internal sealed class Allowance(double atOnce, TimeSpan comesBack)
{
    /// <summary>Beyond that, whoever may do everything again is forgotten.</summary>
    private const int ManyPeople = 1000;

    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(10);

    private readonly Lock _reckoning = new();
    private readonly Dictionary<string, TimeSpan> _wholeAgain = [];
    private int _cleanedAt = ManyPeople;

    /// <summary>Whether someone may do so much now, which then counts.</summary>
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

    /// <summary>Counts what is done in any case. It may be more than there was, and then takes longer to come back.</summary>
    public void Charge(string who, double much)
    {
        lock (_reckoning)
        {
            TimeSpan now = Stopwatch.GetElapsedTime(0);
            Keep(who, WholeAgain(who, now) + (much * comesBack), now);
        }
    }

    /// <summary>Waits until someone may do so much. Who does one thing after the other never waits for long.</summary>
    /// <returns>False when there are so many waiting already that this one had better not.</returns>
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
