using System.Collections.Concurrent;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Accounts;

/// <summary>
/// Knows which of the players who are signed in are at their games, so that one left open doesn't run away with the season. Clients tell
/// how long their players haven't touched anything, and the league counts on from there. Players whose client doesn't tell are always
/// there.
/// </summary>
internal sealed class Attendance(Sessions sessions, LeagueClock clock) : IAttendance
{
    /// <summary>Long enough for a player who only watches a game.</summary>
    private static readonly TimeSpan _away = TimeSpan.FromHours(1);

    /// <summary>The players' latest touches, in real time.</summary>
    private readonly ConcurrentDictionary<Guid, DateTime> _touches = new();

    /// <summary>Raised when a player who was away has touched his game again.</summary>
    public event Action? CameBack;

    /// <summary>All players who are signed in and at their games.</summary>
    public List<Guid> Present(Db db)
    {
        List<Guid> signedIn = sessions.SignedIn(db);
        foreach (Guid gone in _touches.Keys.Except(signedIn))
            _touches.TryRemove(gone, out _);
        signedIn.RemoveAll(IsAway);
        return signedIn;
    }

    public void Tell(Guid player, int? idle)
    {
        bool wasAway = IsAway(player);
        if (idle is { } seconds)
            _touches[player] = clock.RealNow - TimeSpan.FromSeconds(Math.Max(0, seconds));
        else
            _touches.TryRemove(player, out _);
        if (wasAway && !IsAway(player))
            CameBack?.Invoke();
    }

    private bool IsAway(Guid player) => _touches.TryGetValue(player, out DateTime touch) && clock.RealNow - touch > _away;
}
