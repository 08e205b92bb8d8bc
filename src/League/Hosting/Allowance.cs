using System.Diagnostics;

namespace Zarn.League.Hosting;

/// <summary>
/// How often each may do something: so many times at once, which then come back one after the other. It reckons only when it is asked.
/// The limiters of the framework look at the clock ten times a second, also while nobody plays.
/// </summary>
/// <param name="atOnce">How often one may who hasn't for long.</param>
/// <param name="comesBack">How long one of them takes to come back.</param>
internal sealed class Allowance(int atOnce, TimeSpan comesBack)
{
    /// <summary>Beyond that, whoever may do everything again is forgotten.</summary>
    private const int ManyPeople = 1000;

    private readonly Lock _reckoning = new();
    private readonly Dictionary<string, TimeSpan> _wholeAgain = [];
    private int _cleanedAt = ManyPeople;

    /// <summary>Whether someone may do it now, which then counts.</summary>
    public bool Take(string who)
    {
        TimeSpan now = Stopwatch.GetElapsedTime(0);
        lock (_reckoning)
        {
            TimeSpan whole = _wholeAgain.GetValueOrDefault(who);
            if (whole < now)
                whole = now;
            if (whole + comesBack - now > atOnce * comesBack)
                return false;
            _wholeAgain[who] = whole + comesBack;
            if (_wholeAgain.Count > _cleanedAt)
                Forget(now);
            return true;
        }
    }

    private void Forget(TimeSpan now)
    {
        foreach ((string who, TimeSpan whole) in _wholeAgain)
            if (whole <= now)
                _wholeAgain.Remove(who);
        _cleanedAt = Math.Max(ManyPeople, 2 * _wholeAgain.Count);
    }
}
