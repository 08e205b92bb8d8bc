using Zarn.League.Accounts;
using Zarn.League.Games;
using Zarn.League.Lineups;

namespace Zarn.League.Pacing;

/// <summary>
/// Players who have just signed in, come back to their game or registered a line-up. Games that nobody watches end at once for them, but
/// a newcomer is left enough time to choose a line-up before the next kick-off.
/// </summary>
internal sealed class Arrivals
{
    /// <summary>
    /// The time for a line-up, as a multiple of the longest wait: a player who first looks around misses the first kick-off, and should
    /// find the next one as near.
    /// </summary>
    private const double WaitsForLineup = 1.25;

    /// <summary>So long after the league's start, or a player's sign-in, his game has its menu open.</summary>
    private static readonly TimeSpan _timeToOpen = TimeSpan.FromSeconds(10);

    private readonly LeagueClock _clock;
    private readonly TimeSpan? _timeForLineup;
    private int _waiting;

    /// <summary>When the newest game began to open. By the timer's clock and not by league time, which jumps.</summary>
    private long _newest;

    /// <summary>
    /// Until then the newest arrival is choosing a line-up. Games that begin earlier are ended at once, if nobody watches them.
    /// </summary>
    private DateTime _newestIsReady;

    public Arrivals(Sessions sessions, Attendance attendance, Registrations registrations, LeagueClock clock, LeagueOptions options)
    {
        (_clock, _timeForLineup) = (clock, WaitsForLineup * options.Pace.LongestWait());
        _newest = clock.Time.GetTimestamp();
        sessions.Opened += (_, _) =>
        {
            Open();
            Add();
        };
        attendance.CameBack += Add;
        registrations.Registered += Add;
    }

    /// <summary>Rings when a player has arrived.</summary>
    public Bell Came { get; } = new();

    /// <summary>Arrivals that the season runner hasn't dealt with yet. Always 0 at the pace of real games.</summary>
    public int Waiting => Volatile.Read(ref _waiting);

    public bool AreChoosing => _clock.Now <= _newestIsReady;

    /// <summary>Whether somebody's game is opening. What nobody waits for then comes later.</summary>
    public bool AreOpening => TimeLeftToOpen > TimeSpan.Zero;

    public TimeSpan TimeLeftToOpen => _timeToOpen - _clock.Time.GetElapsedTime(Volatile.Read(ref _newest));

    /// <summary>Not each of a crowd counts: it would hold up the others for as long as it comes.</summary>
    private void Open()
    {
        if (_clock.Time.GetElapsedTime(Volatile.Read(ref _newest)) > 2 * _timeToOpen)
            Volatile.Write(ref _newest, _clock.Time.GetTimestamp());
    }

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
