using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Notifications;

/// <summary>Notices to all players who are signed in.</summary>
internal sealed class Announcements(Notices notices, ISessions sessions, LeagueClock clock)
{
    /// <summary>Moves league time and tells the clients to read it again.</summary>
    public void Jump(Db db, DateTime leagueTime)
    {
        clock.Set(db, leagueTime);
        ParametersChanged(db);
    }

    /// <summary>Tells the clients to read all parameters again.</summary>
    public void ParametersChanged(Db db)
    {
        foreach (Guid profile in sessions.SignedIn(db))
            notices.Push(db, profile, "parameters", "SpaceParametersUpdated", "");
    }
}
