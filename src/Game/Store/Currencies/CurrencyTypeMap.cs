using Material.Icons;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;
using Zarn.UI.Football;
using Zarn.UI.Goods;

namespace Zarn.Store.Currencies;

/// <summary>Names, icons and colours of the currencies, and the heaps in which the shop shows them.</summary>
public static class CurrencyTypeMap
{
    // The smallest quantity of each heap, from the second on.
    private static readonly EnumMapper<CurrencyType, int[]> _heaps = new(currency => currency switch
    {
        CurrencyType.MainCurrency => [1000, 10000, 20000, 30000, 50000],
        CurrencyType.HardCurrency => [500, 1000, 2000, 5000, 10000],
        CurrencyType.AdrenalineCurrency => [150, 300, 500, 1000, 2000],
        CurrencyType.CollectionCardSlot => [10, 15, 25, 50, 100],
        _ => [],
    });

    /// <summary>How the catalog and offers mark them. Of several tags the first counts.</summary>
    private static readonly (EZarnItemTag Item, OfferTag? Offer, CurrencyType Currency)[] _tags =
    [
        (EZarnItemTag.Soft_currency, OfferTag.Soft_currency, CurrencyType.MainCurrency),
        (EZarnItemTag.Hard_currency, OfferTag.Hard_currency, CurrencyType.HardCurrency),
        (EZarnItemTag.Adrenaline, OfferTag.Adrenaline, CurrencyType.AdrenalineCurrency),
        (EZarnItemTag.Collection_card_slot_currency, OfferTag.Collection_card_slot_currency, CurrencyType.CollectionCardSlot),
        (EZarnItemTag.Dust_currency, null, CurrencyType.DustCurrency),
    ];

    public static EnumMapper<CurrencyType, CurrencyUiData> Currencies { get; } = new(currency => currency switch
    {
        CurrencyType.MainCurrency => new(Texts.Currency_Coins, MaterialIconKind.CircleMultiple, Palette.Soft, 0) { Unit = Texts.Shop_Coins },
        CurrencyType.HardCurrency => new(Texts.Currency_Diamonds, MaterialIconKind.DiamondStone, Palette.Hard, 1) { Unit = Texts.Shop_Diamonds },
        CurrencyType.AdrenalineCurrency => new(Texts.Adrenaline, MaterialIconKind.LightningBolt, Palette.Adrenaline, 2) { Unit = Texts.Shop_Adrenaline },
        CurrencyType.DustCurrency => new(Texts.Currency_Dust, MaterialIconKind.Creation, Palette.Dust, 3) { Unit = Texts.Shop_Dust },
        _ => new(Texts.Currency_CardSlots, MaterialIconKind.Cards, Palette.TextDiamond2, 4) { Unit = Texts.Shop_CardSlots },
    });

    public static PackStrengthLevel GetPackStrengthLevel(CurrencyType currency, int quantity) =>
        (PackStrengthLevel)_heaps[currency].Count(smallest => quantity >= smallest);

    /// <summary>What a piece of it looks and sounds like.</summary>
    public static Good GetGood(CurrencyType currency) => currency switch
    {
        CurrencyType.MainCurrency => Good.Coins,
        CurrencyType.HardCurrency => Good.Diamonds,
        CurrencyType.AdrenalineCurrency => Good.Adrenaline,
        CurrencyType.DustCurrency => Good.Dust,
        _ => Good.CardSlots,
    };

    /// <summary>A heap as high as the amount deserves.</summary>
    public static Artwork GetStorePackIcon(CurrencyType currency, int quantity)
    {
        Good good = GetGood(currency);
        return good == Good.Dust ? new GoodDrawing(good) : new Heap(good, (int)GetPackStrengthLevel(currency, quantity) + 1);
    }

    /// <summary>What an offer of money holds.</summary>
    public static CurrencyType GetCurrencyTypeFromOffer(StoreOffer offer)
    {
        foreach ((_, OfferTag? tag, CurrencyType currency) in _tags)
        {
            if (tag is { } known && offer.HasTag(known))
                return currency;
        }
        return CurrencyType.DustCurrency;
    }

    /// <summary>Which currency an item of the catalog is; absent for one that this version doesn't know, and for what is no currency.</summary>
    public static CurrencyType? GetCurrencyTypeFromItem(ExtractedCatalogItem item)
    {
        if (item.Type != EZarnItemType.Currency)
            return null;
        foreach ((EZarnItemTag tag, _, CurrencyType currency) in _tags)
        {
            if (item.HasTag(tag))
                return currency;
        }
        Logger.InfoAll(LogCategory.Store, "Unmanaged associated currency item {0}", item.Name);
        return null;
    }
}

/// <summary>How a currency is shown.</summary>
public sealed record CurrencyUiData(TextData Name, MaterialIconKind TypeIcon, ColorSetting Color, int OrderingPriority)
    : CurrencySymbol(TypeIcon, Color, OrderingPriority);
