using Zarn.League.Hosting;

namespace Zarn.League.Basics;

/// <summary>Whether the league is there, and what time it is in it.</summary>
internal sealed class BasicsArea(LeagueClock clock, LeagueOptions options) : IArea
{
    public string Tables => LeagueClock.Tables;

    public void Map(Routes routes)
    {
        routes.Files.Get("health", (_, _) => new { Status = "ok", Time = clock.Now, LongestWait = options.Pace.LongestWait()?.TotalSeconds });
        // Who has just signed in may have made time jump.
        routes.Backend("clock").UpToDate.Get("now", (_, _) => clock.Offset.Ticks);
    }
}
