using Zarn.SportsData;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;

namespace Zarn.Store.Offers;

/// <summary>
/// An exchange that the player can have: some items against others, fixed or drawn. Buying, claiming, recycling and levelling up
/// are all the application of one.
/// </summary>
public sealed class StoreOffer
{
    /// <param name="offer">As the league tells it.</param>
    /// <param name="findItem">Finds items in the catalog. What isn't there is no part of the offer.</param>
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
        // Thousands have nothing to say of themselves, and share that.
        BundleData = offer.Obj == OfferObj.None ? OfferObj.None : offer.Obj;
    }

    public Guid Id { get; }

    /// <summary>The league's own name for it, in English. <see cref="GetPackName"/> knows better for packs.</summary>
    public string Name { get; }

    /// <summary>What the league calls its kind.</summary>
    public string RawType { get; }

    public OfferType Type { get; }

    /// <summary>Rises with every change; the league refuses what the player saw in an older one.</summary>
    public uint Revision { get; }

    public IReadOnlyList<OfferTag> Tags { get; }

    /// <summary>The same in the league's words, with those that this version doesn't know.</summary>
    public IReadOnlyList<string> RawTags => RawNames.Of(Tags);

    /// <summary>The teams that it is for.</summary>
    public IReadOnlyList<TeamId> Teams { get; }

    /// <summary>Coins.</summary>
    public int MainCurrencyCost { get; }

    /// <summary>Diamonds.</summary>
    public int HardCurrencyCost { get; }

    /// <summary>What is taken and what is given for sure.</summary>
    public IReadOnlyList<StoreOfferItem> Items { get; }

    /// <summary>What is drawn.</summary>
    public IReadOnlyList<StoreDynamicItem> DynamicItems { get; }

    public DateTime ApplicableStartDate { get; }

    public DateTime ApplicableEndDate { get; }

    public DateTime VisibleStartDate { get; }

    public DateTime VisibleEndDate { get; }

    /// <summary>From when on nobody gets it any more: what is shown no longer can't be chosen.</summary>
    public DateTime EndDate => VisibleEndDate < ApplicableEndDate ? VisibleEndDate : ApplicableEndDate;

    /// <summary>How it looks, where it stands and what its packs promise.</summary>
    public OfferObj BundleData { get; }

    /// <summary>The token that says it was taken, for an offer that there is once.</summary>
    public Guid? OneTimePurchaseToken =>
        Guid.TryParse(BundleData.UI?.OneTimePurchaseToken, out Guid token) && token != Guid.Empty ? token : null;

    /// <summary>How many cards it draws.</summary>
    public int CardCount => (int)DynamicItems.Sum(draw => draw.IterationCount);

    /// <summary>How strong a pack is among those of its kind, from 1 to 3.</summary>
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

    /// <summary>The cheapest way to look: the first of several offers that has a price in this currency.</summary>
    public static StoreOffer? GetCurrencyOffer(CurrencyType currency, IEnumerable<StoreOffer> offers) => offers.FirstOrDefault(offer => offer.GetCost(currency) > 0);

    public bool HasTag(OfferTag tag) => Tags.Contains(tag);

    /// <summary>Whether the league would carry it out now.</summary>
    public bool IsAvailable() => IsNowBetween(ApplicableStartDate, ApplicableEndDate);

    public bool IsVisible() => IsNowBetween(VisibleStartDate, VisibleEndDate);

    /// <summary>The price in coins or diamonds; nothing has one in another currency.</summary>
    public int GetCost(CurrencyType currency) => currency switch
    {
        CurrencyType.MainCurrency => MainCurrencyCost,
        CurrencyType.HardCurrency => HardCurrencyCost,
        _ => 0,
    };

    public bool CanAfford(CurrencyType currency, PlayerCurrencies purse) =>
        currency is CurrencyType.MainCurrency or CurrencyType.HardCurrency && purse[currency] >= GetCost(currency);

    /// <summary>How much money is in it; 1 for everything but money.</summary>
    public int GetQuantityCurrency() => (IsCurrency ? Items.FirstOrDefault(item => item is { IsCurrency: true, Quantity: > 0 })?.Quantity : null) ?? 1;

    /// <summary>What players call it.</summary>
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
        // The guests are named first among the tags, and last everywhere else.
        _ => Texts.TeamVsTeam(NameOf(Teams[1]), NameOf(Teams[0])),
    };

    public override string ToString() => $"{Name} ({Id}, revision {Revision})";

    private static bool IsNowBetween(DateTime start, DateTime end) => TimeUtils.ServerTime() is var now && start < now && now < end;

    private static string NameOf(TeamId team) => TeamsDatas.GetTeamDataById(team)?.TeamName ?? "";

    private int CostIn(EZarnItemTag currency) => Items.Where(item => item is { IsCurrency: true, Quantity: < 0 } && item.HasTag(currency)).Sum(item => -item.Quantity);

    private TextData ByMetal(TextData gold, TextData silver, TextData bronze) => HasTag(OfferTag.Gold) ? gold : HasTag(OfferTag.Silver) ? silver : bronze;
}
