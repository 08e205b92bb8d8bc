using Zarn.Events.Configuration;

namespace Zarn.Events;

/// <summary>All rewards of an event: for points, and for a place in its ranking.</summary>
/// <param name="Targets">The medals, the best first.</param>
/// <param name="Places">The places with rewards, the first ones first.</param>
public sealed record PrizePool(IReadOnlyList<EventScoreTarget> Targets, IReadOnlyList<LeaderboardRewardRankingConfig> Places)
{
    private const int LastPlaceWithItsOwnName = 3, ShortFrom = 10_000, LongAgainFrom = 1_000_000;

    /// <param name="zarnEvent">The event.</param>
    /// <param name="config">Holds the rewards for places.</param>
    /// <param name="byType">Whether these depend on the event's type instead of its rarity.</param>
    public static PrizePool Of(ZarnEvent zarnEvent, EventConfig config, bool byType) => new(
        ScoreTargetHelper.ByRank(zarnEvent.TargetThresholds), config.GetLeaderboardRewards(zarnEvent.Type, zarnEvent.Rarity, byType)?.Ranking ?? []);

    /// <summary>The text for a range of places: "1st", "4-10", "10K-50K", "101+" or "1,000,000+".</summary>
    public static TextData GetPlacesText(LeaderboardRewardRankingConfig places) => places switch
    {
        { RankStart: <= LastPlaceWithItsOwnName } => NumberLocalizationHelper.FormatPosition(places.RankStart),
        { RankEnd: { } last } when last != places.RankStart => TextData.Markup("[FIRST]-[LAST]").With("[FIRST]", FormatRank(places.RankStart)).With("[LAST]", FormatRank(last)),
        { RankEnd: not null } => FormatRank(places.RankStart),
        _ => TextData.Markup("[FIRST]+").With("[FIRST]", FormatRank(places.RankStart)),
    };

    private static TextData FormatRank(int rank) => rank is < ShortFrom or >= LongAgainFrom ? TextData.Value(rank) : NumberLocalizationHelper.Format(rank, 0);
}
