using Zarn.League.Accounts;
using Zarn.League.Games;
using Zarn.League.Lineups;

namespace Zarn.League.Pacing;

/// <summary>
/// Players who have just come, or wait for a game from now on. They don't wait for the end of games that nobody watches, but time
/// leaves them enough for a line-up.
/// </summary>
internal sealed class Arrivals
{
    /// <summary>Whoever looks around first misses the first kick-off, and should find another one as near.</summary>
    private const double WaitsForLineup = 1.25;

    private readonly LeagueClock _clock;
    private readonly TimeSpan? _timeForLineup;
    private int _waiting;

    /// <summary>Who came last has no time for a line-up before this. Games that begin earlier don't keep them waiting.</summary>
    private DateTime _newestIsReady;

    public Arrivals(Sessions sessions, Registrations registrations, LeagueClock clock, LeagueOptions options)
    {
        (_clock, _timeForLineup) = (clock, WaitsForLineup * options.Pace.LongestWait());
        sessions.Opened += Add;
        registrations.Registered += Add;
    }

    /// <summary>Rings when somebody has come.</summary>
    public Bell Came { get; } = new();

    /// <summary>How many the season hasn't looked after yet. At the pace of real games there is nothing to do for them.</summary>
    public int Waiting => Volatile.Read(ref _waiting);

    public bool AreChoosing => _clock.Now <= _newestIsReady;

    private void Add()
    {
        if (_timeForLineup is null)
            return;
        Interlocked.Increment(ref _waiting);
        Came.Ring();
    }

    public void GiveTimeForLineup() => _newestIsReady = _clock.Now + _timeForLineup!.Value;

    public void LookedAfter(int many) => Interlocked.Add(ref _waiting, -many);
}
