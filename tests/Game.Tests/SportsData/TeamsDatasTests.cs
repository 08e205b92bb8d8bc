/*
 * Checks the table of teams: 33 codes lead to 32 entries, because JAC and JAX share one, and None
 * leads to null.
 */
using Material.Icons;
using Zarn.SportsData;

namespace Zarn.Game.Tests.SportsData;

public sealed class TeamsDatasTests
{
    [Fact]
    public void Every_code_leads_to_a_team()
    {
        Assert.All(Enum.GetValues<TeamId>().Skip(1), id => Assert.NotNull(TeamsDatas.GetTeamDataById(id)));
        Assert.Equal(32, TeamsDatas.TeamsDatabase.Count);
        Assert.Null(TeamsDatas.GetTeamDataById(TeamId.None));
        Assert.Same(TeamsDatas.GetTeamDataById(TeamId.JAX), TeamsDatas.GetTeamDataById(TeamId.JAC));
    }

    [Fact]
    public void A_team_has_its_colours_and_its_emblem()
    {
        // The one team checked in full, as a sample for city, name, emblem and colour.
        TeamData peaks = TeamsDatas.GetTeamDataById(TeamId.DEN)!;

        Assert.Equal(("Denver", "Peaks", MaterialIconKind.ImageFilterHdr), (peaks.TeamCity, peaks.TeamName, peaks.Emblem));
        Assert.Equal(Color.Rgb(0x3C7D17), peaks.HomeColor);
    }
}
