using Zarn.SportsData;

namespace Zarn.Shop;

/// <summary>The title of a game, such as "Lightkeepers – Jaywalkers".</summary>
internal static class GameTitles
{
    /// <param name="teams">The home side first.</param>
    public static TextData Get(IReadOnlyList<TeamId> teams) => teams is [var home, var away] ? Texts.TeamVsTeam(NameOf(home), NameOf(away)) : default;

    private static string NameOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.TeamName ?? "";
}
