/*
 * Checks how reward claims are read, held back and answered. The first test parses a page of
 * claims, lets the source of each one decide the type of its metadata, and then filters the page
 * by source. The second asks ClaimPairs until when a lone reward waits for its partner, and the
 * last compares the exact JSON of an answer. The tests share no state, as each builds its own
 * claims.
 */
using Zarn.Core.Json;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Events.Configuration;

namespace Zarn.Game.Tests.Events;

public sealed class PlayerClaimTests
{
    [Fact]
    public void A_claim_is_read_in_any_letter_case_and_despite_unknown_values()
    {
        PlayerClaimList page = JsonHelper.ParseJson<PlayerClaimList>("""
            {"Claims":[
              {"ClaimId":"8f14e45f-ceea-467a-9b3f-0d5a1c2b3e4d","State":"Pending","Items":[{"ItemId":"8f14e45f-ceea-467a-9b3f-0d5a1c2b3e4e","Quantity":3}],
               "Obj":{"Source":"events","Metadata":{"eventId":"8f14e45f-ceea-467a-9b3f-0d5a1c2b3e4f","Type":"allstar","Rarity":2,"SeasonType":1,
                 "TargetThresholds":[{"Threshold":50,"Rank":"gold"},{"Threshold":"lots"},{"Threshold":80,"Rank":"Platinum"}],"ScoreData":{"Score":81.5,"Position":2}}}},
              {"Obj":{"Source":"GroupBattlepass","Metadata":{"Tier":4}}},
              {"Obj":{"Source":"ScoreTarget","Metadata":{"Week":3}}},
              {"Obj":{"Source":"Lottery"}},
              {"State":"Accepted"}]}
            """)!;

        ClaimEventMetadata about = Assert.IsType<ClaimEventMetadata>(page.Claims[0].Obj!.GetMetadata());
        Assert.Equal((ZarnEventType.AllStar, Rarity.Legendary, 2), (about.Type, about.Rarity, about.ScoreData!.Position));
        // Three thresholds go in and two come out, so an entry that cannot be read costs neither
        // the list nor the rest of the claim.
        Assert.Equal([ScoreTargetRank.Gold, ScoreTargetRank.Unsupported], about.TargetThresholds.Select(target => target.Rank));
        Assert.Equal(4, Assert.IsType<ClaimClanChestMetadata>(page.Claims[1].Obj!.GetMetadata()).Tier);
        ClaimClanChestMetadata chest = new() { Tier = 6, GroupId = Guid.NewGuid() };
        page.Claims[1].Obj!.SetMetadata(chest);
        Assert.Equal(chest, page.Claims[1].Obj!.GetMetadata());
        // The ScoreTarget claim does carry metadata, yet gives null like the unknown source; the
        // last claim has no Obj at all.
        Assert.All(page.Claims.Skip(2), claim => Assert.Null(claim.Obj?.GetMetadata()));
        Assert.Equal(page.Claims.Take(2), PlayerClaimList.BySource(page.Claims, ClaimSource.Events, ClaimSource.GroupBattlepass));
    }

    [Fact]
    public void A_reward_waits_a_minute_for_the_other_one_of_its_event_when_there_should_be_one()
    {
        EventConfig config = new() { LeaderboardRewards = [new() { Type = ZarnEventType.Pro, Ranking = [new() { RankStart = 1, RankEnd = 10 }] }] };
        ClaimPairs pairs = new(config, hasScoreTargets: true, areRewardsByType: true);
        // The copy gets another ClaimId but keeps the Event, and so the EventId by which the two
        // belong together.
        PlayerClaim claim = Won(score: 90, position: 10), other = claim with { ClaimId = Guid.NewGuid() };

        // A score of 90 reaches the threshold of 80 and position 10 is the last of the ranks 1 to
        // 10, so two rewards are due and only one is here.
        Assert.Equal(claim.CreatedAt.AddMinutes(1), pairs.WaitsUntil(claim, [claim]));
        Assert.Equal(default, pairs.WaitsUntil(claim, [claim, other]));
        // Position 11 misses the ranking and, below, a score of 79 misses the threshold: with one
        // reward due there is nothing to wait for, which the default time says.
        Assert.Equal(default, pairs.WaitsUntil(Won(score: 90, position: 11), []));
        Assert.Equal(default, pairs.WaitsUntil(Won(score: 79, position: 1), []));
        Assert.False(new ClaimPairs(config, hasScoreTargets: false, areRewardsByType: true).IsShown(claim));

        static PlayerClaim Won(float score, int position) => new()
        {
            ClaimId = Guid.NewGuid(),
            CreatedAt = new DateTime(2025, 9, 4, 0, 0, 0, DateTimeKind.Utc),
            Obj = new PlayerClaimObj { Source = ClaimSource.ScoreTarget },
            Event = new ClaimEventMetadata { EventId = Guid.NewGuid(), Type = ZarnEventType.Pro, TargetThresholds = [new() { Threshold = 80 }], ScoreData = new() { Score = score, Position = position } },
        };
    }

    /// <summary>
    /// The text is compared as a whole, so the names, their letter case and their order all count.
    /// </summary>
    [Fact]
    public void An_answer_is_written_as_the_league_reads_it() =>
        Assert.Equal(
            """{"spaceId":"00000000-0000-0000-0000-000000000000","state":"accepted"}""",
            JsonHelper.ToJson(new ClaimStateUpdateRequest(Guid.Empty, ClaimStateUpdateRequest.Accepted)));
}
