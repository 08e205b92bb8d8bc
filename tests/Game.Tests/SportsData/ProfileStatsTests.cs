/*
 * Checks that averages and ratios are worked out from the feed's sums, whose values may be text or
 * numbers.
 */
using Zarn.Core.Json;
using Zarn.SportsData.Statistics;

namespace Zarn.Game.Tests.SportsData;

public sealed class ProfileStatsTests
{
    [Fact]
    public void Averages_follow_from_what_is_counted()
    {
        // 10 / 3 gives 3.33 and 10 of 30 gives 33.33 percent; the unreadable rank becomes 0.
        ProfileStats stats = Read("""{"CompletedEventSum":{"Value":"3"},"CrunchtimeScoreSum":{"Value":"10"},"TotalScoreSum":{"Value":30.0},"RankMin":{"Value":"?"}}""");

        Assert.Equal((3, 3.33, 33.33, 0), (stats.CompletedEvents, stats.AvgCrunchtimeScore, stats.CrunchtimeRatio, stats.TopRank));
        // Without events nothing is divided by zero.
        Assert.Equal((0, 0.0, 0.0), (Read("{}").CompletedEvents, Read("{}").AvgCrunchtimeScore, Read("{}").CrunchtimeRatio));
    }

    private static ProfileStats Read(string stats) => ProfileStats.Of(JsonHelper.ParseJson<PlayerStats>($$"""{"Stats":{{stats}}}""")!);
}
