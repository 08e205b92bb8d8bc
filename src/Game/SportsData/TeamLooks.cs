using System.Collections.Frozen;
using Zarn.UI.Football;

namespace Zarn.SportsData;

/// <summary>Clubs as drawings want them: badges, jerseys, bands and whatever else has a club's colours.</summary>
public static class TeamLooks
{
    private static readonly Lazy<FrozenDictionary<TeamId, ClubLook>> _looks = new(() => TeamsDatas.TeamsDatabase.ToFrozenDictionary(team => team.TeamId, ToLook));

    /// <summary>What drawings need to know of a club; null for one that isn't known.</summary>
    public static ClubLook? Find(TeamId team) => TeamsDatas.GetTeamDataById(team) is { } known ? _looks.Value[known.TeamId] : null;

    /// <summary>The same by the club's code, as ids of avatars and packs have it.</summary>
    public static ClubLook? Find(string code) => TeamIds.TryParse(code, out TeamId team) ? Find(team) : null;

    private static ClubLook ToLook(TeamData team) =>
        new(team.TeamAbbreviation, team.TeamName, team.Emblem, team.Index, team.HomeColor, team.HomeColorText, team.AwayColor, team.AwayColorText, team.AccentColor);
}
