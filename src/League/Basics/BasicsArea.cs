using Zarn.League.Hosting;

namespace Zarn.League.Basics;

/// <summary>Tells clients that the league is there, and what its time is.</summary>
internal sealed class BasicsArea(LeagueClock clock, LeagueOptions options) : IArea
{
    public string Tables => LeagueClock.Tables;

    public void Map(Routes routes)
    {
        routes.Files.AtOnce.Get("health", (_, _) => new { Status = "ok", Time = clock.Now, LongestWait = options.Pace.LongestWait()?.TotalSeconds });
        // Up to date first, because a sign-in just before may make league time jump.
        routes.Backend("clock").UpToDate.Get("now", (_, _) => clock.Offset.Ticks);
    }
}
