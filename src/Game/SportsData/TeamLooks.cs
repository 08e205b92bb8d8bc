using Zarn.UI.Football;

namespace Zarn.SportsData;

/// <summary>Finds teams for drawings: badges, jerseys, bands and whatever else has a team's colours.</summary>
public static class TeamLooks
{
    /// <summary>The team with the code that ids of avatars and packs carry; null for one that isn't known.</summary>
    public static TeamLook? Find(string code) => TeamIds.TryParse(code, out TeamId team) ? TeamsDatas.GetTeamDataById(team)?.Look : null;
}
