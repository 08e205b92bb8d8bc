using Zarn.UI.Football;

namespace Zarn.SportsData;

/// <summary>Finds clubs for drawings: badges, jerseys, bands and whatever else has a club's colours.</summary>
public static class TeamLooks
{
    /// <summary>The club with the code that ids of avatars and packs carry; null for one that isn't known.</summary>
    public static ClubLook? Find(string code) => TeamIds.TryParse(code, out TeamId team) ? TeamsDatas.GetTeamDataById(team)?.Look : null;
}
