using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Localisation;
using Zarn.Results.Claims;
using Zarn.SportsData.Leaderboards;

namespace Zarn.Game.Tests.Results;

public sealed class ClaimScreenTests
{
    private static readonly Guid _event = Guid.NewGuid();

    [Theory]
    [InlineData(1, 3)]
    [InlineData(3, 3)]
    [InlineData(4, 10)]
    [InlineData(10, 10)]
    [InlineData(11, 100)]
    [InlineData(100, 100)]
    [InlineData(101, 1000)]
    public void A_place_is_among_the_best(int rank, int among) => Assert.Equal(among, ClaimScreenData.GetRankBand(rank));

    [Fact]
    public void Everything_that_an_event_still_has_is_taken_together()
    {
        PlayerClaim medal = Claim(ClaimSource.ScoreTarget), place = Claim(ClaimSource.Events);
        ClaimScreenData data = ClaimScreenData.Of([medal, Claim(ClaimSource.Events, Guid.NewGuid()), Claim(ClaimSource.Events) with { State = ClaimState.Accepted }, place], _event)!;
        Assert.Equal([medal, place], data.Claims);
        Assert.True(data.IsForRank);
        Assert.Equal(ScoreTargetRank.Silver, data.Target?.Rank);
        Assert.False(ClaimScreenData.Of([medal], _event)!.IsForRank);
        Assert.Null(ClaimScreenData.Of([medal], Guid.NewGuid()));
    }

    private static PlayerClaim Claim(ClaimSource source, Guid? of = null) => new()
    {
        ClaimId = Guid.NewGuid(),
        Obj = new PlayerClaimObj { Source = source },
        Event = new ClaimEventMetadata
        {
            EventId = of ?? _event,
            TargetThresholds = [.. new[] { ScoreTargetRank.Bronze, ScoreTargetRank.Silver, ScoreTargetRank.Gold }.Select(static (rank, index) => new EventScoreTarget { Rank = rank, Threshold = 80 + 30 * index })],
            ScoreData = new LeaderBoardScore { Position = 12, Score = 110 },
        },
    };
}
