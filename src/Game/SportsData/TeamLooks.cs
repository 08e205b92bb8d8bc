using Zarn.UI.Football;

namespace Zarn.SportsData;

/// <summary>Finds the look of a team for drawings such as badges and jerseys.</summary>
public static class TeamLooks
{
    /// <summary>Finds a team by the code in the ids of avatars and packs; null when it is unknown.</summary>
    public static TeamLook? Find(string code) => TeamIds.TryParse(code, out TeamId team) ? TeamsDatas.GetTeamDataById(team)?.Look : null;
}
