using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;

namespace Zarn.Store.Offers;

/// <summary>
/// An exchange that the player can make: some items for others, which are fixed or drawn. Buying, claiming, recycling and levelling up all
/// apply an offer.
/// </summary>
public sealed class StoreOffer
{
    /// <param name="offer">The offer as the league sends it.</param>
    /// <param name="findItem">Finds items in the catalog. Items that it doesn't find are left out.</param>
    public StoreOffer(Offer offer, Func<Guid, ExtractedCatalogItem?> findItem)
    {
        Id = offer.OfferId;
        string[] name = offer.Name.Split('.');
        Name = name[name.Length > 1 ? 1 : 0];
        (RawType, Type) = (offer.RawType, offer.Type);
        Revision = offer.Revision;
        Tags = offer.Tags;
        Teams = StoreUtils.GetTeams(offer.Tags);
        Items = [.. offer.Items.Select(item => (Item: findItem(item.ItemId), item.Quantity)).Where(item => item.Item is not null).Select(item => new StoreOfferItem(item.Item!, item.Quantity))];
        DynamicItems = offer.DynamicItemsGroups;
        MainCurrencyCost = CostIn(EZarnItemTag.Soft_currency);
        HardCurrencyCost = CostIn(EZarnItemTag.Hard_currency);
        ApplicableStartDate = offer.ApplicableStartDate ?? DateTime.MinValue;
        ApplicableEndDate = offer.ApplicableEndDate ?? DateTime.MaxValue;
        VisibleStartDate = offer.VisibleStartDate ?? DateTime.MinValue;
        VisibleEndDate = offer.VisibleEndDate ?? DateTime.MaxValue;
        BundleData = offer.Obj;
    }

    public Guid Id { get; }

    /// <summary>The league's name for the offer, in English. For packs use <see cref="GetPackName"/>.</summary>
    public string Name { get; }

    /// <summary>The type's name as the league sends it.</summary>
    public string RawType { get; }

    public OfferType Type { get; }

    /// <summary>Rises with every change. The league refuses a purchase with an older revision, as the player saw another offer.</summary>
    public uint Revision { get; }

    public IReadOnlyList<OfferTag> Tags { get; }

    /// <summary>The tags as the league sends them, also those that this version doesn't know.</summary>
    public IReadOnlyList<string> RawTags => RawNames.Of(Tags);

    /// <summary>The teams whose athletes or games the offer is for.</summary>
    public IReadOnlyList<TeamId> Teams { get; }

    /// <summary>The price in coins.</summary>
    public int MainCurrencyCost { get; }

    /// <summary>The price in diamonds.</summary>
    public int HardCurrencyCost { get; }

    /// <summary>The fixed items, taken and given.</summary>
    public IReadOnlyList<StoreOfferItem> Items { get; }

    /// <summary>The items that are drawn.</summary>
    public IReadOnlyList<StoreDynamicItem> DynamicItems { get; }

    public DateTime ApplicableStartDate { get; }

    public DateTime ApplicableEndDate { get; }

    public DateTime VisibleStartDate { get; }

    public DateTime VisibleEndDate { get; }

    /// <summary>When players can't buy the offer any more, because it has ended or isn't shown.</summary>
    public DateTime EndDate => VisibleEndDate < ApplicableEndDate ? VisibleEndDate : ApplicableEndDate;

    /// <summary>Its look, its place in the shop and the odds of its packs.</summary>
    public OfferObj BundleData { get; }

    /// <summary>The same as the league sends it, also what this version doesn't know. For developers who look for a mistake in it.</summary>
    public string RawObj => BundleData.Raw;

    /// <summary>The token that marks an offer as taken if players can take it only once; null for other offers.</summary>
    public Guid? OneTimePurchaseToken =>
        Guid.TryParse(BundleData.UI?.OneTimePurchaseToken, out Guid token) && token != Guid.Empty ? token : null;

    /// <summary>The number of cards that are drawn.</summary>
    public int CardCount => (int)DynamicItems.Sum(draw => draw.IterationCount);

    /// <summary>The quality of a pack, from 1 to 3 for gold.</summary>
    public int Strength => HasTag(OfferTag.Gold) ? 3 : HasTag(OfferTag.Silver) ? 2 : 1;

    public bool IsBestOffer => HasTag(OfferTag.Best_offer) || Name.Contains("BestOffer", StringComparison.Ordinal);

    public bool IsOnSale => HasTag(OfferTag.On_sale) || Name.Contains("OnSale", StringComparison.Ordinal);

    public bool IsCurrency => Type == OfferType.CurrencyPack;

    public bool IsFTUEOffer => HasTag(OfferTag.Ftue) || Type == OfferType.RewardsFTUE;

    public bool IsDailyOffer => HasTag(OfferTag.Daily);

    public bool IsBannerOffer => HasTag(OfferTag.Targeted);

    public bool IsFeatured => HasTag(OfferTag.Featured);

    public bool IsEventBundle => HasTag(OfferTag.EventBundle);

    public bool IsFeaturedBundle => HasTag(OfferTag.FeaturedBundle);

    /// <summary>The first of several offers that has a price in this currency.</summary>
    public static StoreOffer? GetCurrencyOffer(CurrencyType currency, IEnumerable<StoreOffer> offers) => offers.FirstOrDefault(offer => offer.GetCost(currency) > 0);

    public bool HasTag(OfferTag tag) => Tags.Contains(tag);

    /// <summary>Whether the league accepts the offer now.</summary>
    public bool IsAvailable() => IsNowBetween(ApplicableStartDate, ApplicableEndDate);

    public bool IsVisible() => IsNowBetween(VisibleStartDate, VisibleEndDate);

    /// <summary>The price in coins or diamonds; 0 for other currencies.</summary>
    public int GetCost(CurrencyType currency) => currency switch
    {
        CurrencyType.MainCurrency => MainCurrencyCost,
        CurrencyType.HardCurrency => HardCurrencyCost,
        _ => 0,
    };

    public bool CanAfford(CurrencyType currency, PlayerCurrencies purse) =>
        currency is CurrencyType.MainCurrency or CurrencyType.HardCurrency && purse[currency] >= GetCost(currency);

    /// <summary>The amount of money in the offer; 1 if it doesn't sell money.</summary>
    public int GetQuantityCurrency() => (IsCurrency ? Items.FirstOrDefault(item => item is { IsCurrency: true, Quantity: > 0 })?.Quantity : null) ?? 1;

    /// <summary>The name that players read.</summary>
    public TextData GetPackName()
    {
        if (IsFTUEOffer && Teams.Count > 0)
            return Texts.FTUE_Welcome_Pack_Description;
        if (Type != OfferType.CardPack)
            return TextData.Literal(Name);
        if (HasTag(OfferTag.LevelUpOffer))
            return Texts.Level_Up_Pack($"{BundleData.UI?.Level}");
        if (HasTag(OfferTag.LeaguePack))
            return ByMetal(Texts.DynastyLeaguePack, Texts.ClassicPlusLeaguePack, Texts.ClassicLeaguePack);
        if (HasTag(OfferTag.Daily))
            return Texts.Daily_Pack;
        if (HasTag(OfferTag.Ftue))
            return Texts.ManagerStarterPack;
        return Teams.Count switch
        {
            0 when StoreUtils.GetPositionFromStoreOffer(this) != CardPosition.None =>
                ByMetal(Texts.DynastyPositionPack, Texts.ClassicPlusPositionPack, Texts.ClassicPositionPack),
            0 => TextData.Literal(Name),
            1 => ByMetal(Texts.DynastyTeamPack, Texts.ClassicPlusTeamPack, Texts.ClassicTeamPack),
            _ => ByMetal(Texts.DynastyEventPack, Texts.ClassicPlusEventPack, Texts.ClassicEventPack),
        };
    }

    /// <summary>"Cleveland Kites", or the two teams of a game; empty for packs of the whole league.</summary>
    public TextData GetTeamsName() => (Type == OfferType.CardPack ? Teams.Count : 0) switch
    {
        0 => TextData.Empty,
        1 => TextData.Literal(TeamsDatas.GetTeamDataById(Teams[0])?.FullName ?? ""),
        // The tags name the guests first, all texts name them last.
        _ => Texts.TeamVsTeam(NameOf(Teams[1]), NameOf(Teams[0])),
    };

    public override string ToString() => $"{Name} ({Id}, revision {Revision})";

    private static bool IsNowBetween(DateTime start, DateTime end) => TimeUtils.ServerTime() is var now && start < now && now < end;

    private static string NameOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.TeamName ?? "";

    private int CostIn(EZarnItemTag currency) => Items.Where(item => item is { IsCurrency: true, Quantity: < 0 } && item.HasTag(currency)).Sum(item => -item.Quantity);

    private TextData ByMetal(TextData gold, TextData silver, TextData bronze) => HasTag(OfferTag.Gold) ? gold : HasTag(OfferTag.Silver) ? silver : bronze;
}
