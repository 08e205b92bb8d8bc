using System.Globalization;
using Zarn.Core;
using Zarn.Events.Configuration;
using Zarn.Localisation;
using Zarn.Store;

namespace Zarn.Events;

/// <summary>What there is to win in an event: for points, and for the place in its ranking.</summary>
/// <param name="Targets">The medals, the best first.</param>
/// <param name="Places">Places that bring something, the first ones first.</param>
public sealed record PrizePool(IReadOnlyList<EventScoreTarget> Targets, IReadOnlyList<LeaderboardRewardRankingConfig> Places)
{
    private const int LastPlaceWithItsOwnName = 3;

    /// <param name="zarnEvent">The event.</param>
    /// <param name="config">What places bring.</param>
    /// <param name="byType">Whether that goes by the event's type and not by its rarity.</param>
    public static PrizePool Of(ZarnEvent zarnEvent, EventConfig config, bool byType) => new(
        ScoreTargetHelper.ByRank(zarnEvent.TargetThresholds), config.GetLeaderboardRewards(zarnEvent.Type, zarnEvent.Rarity, byType)?.Ranking ?? []);

    /// <summary>"1st", "4-10" or "101+".</summary>
    public static TextData GetPlacesText(LeaderboardRewardRankingConfig places) => places switch
    {
        { RankStart: <= LastPlaceWithItsOwnName } => NumberLocalizationHelper.FormatPosition(places.RankStart),
        { RankEnd: { } last } => TextData.Literal(string.Create(CultureInfo.InvariantCulture, $"{places.RankStart}-{last}")),
        _ => TextData.Literal(string.Create(CultureInfo.InvariantCulture, $"{places.RankStart}+")),
    };
}

/// <summary>Something that is won, as it can be shown.</summary>
public abstract record Prize(int Quantity)
{
    /// <summary>Finds out what rewards are. What this version doesn't know is left out.</summary>
    public static IReadOnlyList<Prize> Of(IEnumerable<SecondaryStoreItem> rewards, CatalogManager catalog, ISecondaryStoreManager store) =>
        [.. rewards.Select(reward => Of(reward, catalog, store)).OfType<Prize>()];

    private static Prize? Of(SecondaryStoreItem reward, CatalogManager catalog, ISecondaryStoreManager store)
    {
        ExtractedCatalogItem? item = catalog.GetItemForId(reward.ItemId);
        switch (item?.Type)
        {
            case EZarnItemType.Currency when CurrencyTypeMap.GetCurrencyTypeFromItem(item) is { } currency:
                return new CurrencyPrize(currency, reward.Quantity);
            case EZarnItemType.Token:
                return store.GetLinkedOffersByToken(reward.ItemId) is [var pack, ..] ? new PackPrize(pack, reward.Quantity) : null;
            default:
                Logger.WarningAll(LogCategory.ContentManager, "The bonus reward {0} have an unsuported type by client", reward.ItemId);
                return null;
        }
    }
}

/// <summary>An amount of a currency.</summary>
public sealed record CurrencyPrize(CurrencyType Currency, int Quantity) : Prize(Quantity);

/// <summary>Packs. Of those that a token may become, the first shows what they look like.</summary>
public sealed record PackPrize(StoreOffer Pack, int Quantity) : Prize(Quantity);
