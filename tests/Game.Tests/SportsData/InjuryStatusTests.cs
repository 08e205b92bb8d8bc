/*
 * Checks that an injury status is read from the feed's spellings and from the enum's names, and
 * that text matching neither, such as "IR", becomes Unknown.
 */
using Zarn.Core.Json;
using Zarn.SportsData.Athletes;

namespace Zarn.Game.Tests.SportsData;

public sealed class InjuryStatusTests
{
    [Theory]
    [InlineData("Injured Reserve", InjuryStatus.InjuredReserve)]
    [InlineData("Non-Football Illness", InjuryStatus.NonFootballIllness)]
    [InlineData("EXEMPT/LEFT TEAM", InjuryStatus.ExemptLeftTeam)]
    [InlineData("Reserve/COVID-19", InjuryStatus.ReserveCOVID19)]
    [InlineData("InjuredReserve", InjuryStatus.InjuredReserve)]
    [InlineData("IR", InjuryStatus.Unknown)]
    public void An_injury_status_is_read_in_every_spelling_of_the_feed_and_in_our_own(string text, InjuryStatus status)
    {
        Assert.Equal(status, JsonHelper.ParseJson<PlayerStatus>($$"""{"Status":"{{text}}"}""")!.Status);
        // Whatever form ToJson writes must be readable again, for Unknown as well.
        Assert.Equal(status, JsonHelper.ParseJson<InjuryStatus>(JsonHelper.ToJson(status)));
    }
}
