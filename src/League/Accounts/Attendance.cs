using System.Collections.Concurrent;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Accounts;

/// <summary>
/// Knows which of the players who are signed in are at their games, so that one left open doesn't run away with the season. Clients tell
/// how long their players haven't touched anything, and the league counts on from there. Players whose client doesn't tell are always
/// there.
/// </summary>
internal sealed class Attendance : IAttendance
{
    /// <summary>Long enough for a player who only watches a game.</summary>
    private static readonly TimeSpan _away = TimeSpan.FromHours(1);

    /// <summary>For so long the league knows a player whose session has ended, because his game may still be open.</summary>
    private static readonly TimeSpan _remembered = TimeSpan.FromDays(7);

    private readonly Sessions _sessions;
    private readonly LeagueClock _clock;

    /// <summary>The players' latest touches, in real time.</summary>
    private readonly ConcurrentDictionary<Guid, DateTime> _touches = new();

    public Attendance(Sessions sessions, LeagueClock clock)
    {
        (_sessions, _clock) = (sessions, clock);
        sessions.Opened += (player, wasOpen) =>
        {
            if (!wasOpen)
                _touches.TryRemove(player, out _);
        };
    }

    /// <summary>Raised when a player who was away has touched his game again.</summary>
    public event Action? CameBack;

    /// <summary>All players who are signed in and at their games.</summary>
    public List<Guid> Present(Db db)
    {
        List<Guid> signedIn = _sessions.SignedIn(db);
        foreach ((Guid player, DateTime touch) in _touches)
            if (_clock.RealNow - touch > _remembered && !signedIn.Contains(player))
                _touches.TryRemove(player, out _);
        signedIn.RemoveAll(IsAway);
        return signedIn;
    }

    public void Tell(Guid player, int? idle)
    {
        bool wasAway = IsAway(player);
        if (idle is { } seconds)
            _touches[player] = _clock.RealNow - TimeSpan.FromSeconds(Math.Max(0, seconds));
        else
            _touches.TryRemove(player, out _);
        if (wasAway && !IsAway(player))
            CameBack?.Invoke();
    }

    private bool IsAway(Guid player) => _touches.TryGetValue(player, out DateTime touch) && _clock.RealNow - touch > _away;
}
