using Material.Icons;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;
using Zarn.UI.Football;
using Zarn.UI.Goods;

namespace Zarn.Store.Currencies;

/// <summary>Names, icons and colours of the currencies, and the heaps in which the shop shows them.</summary>
public static class CurrencyTypeMap
{
    // The smallest quantity of each heap, from the second heap on.
    private static readonly EnumMapper<CurrencyType, int[]> _heaps = new(currency => currency switch
    {
        CurrencyType.MainCurrency => [1000, 10000, 20000, 30000, 50000],
        CurrencyType.HardCurrency => [500, 1000, 2000, 5000, 10000],
        CurrencyType.AdrenalineCurrency => [150, 300, 500, 1000, 2000],
        CurrencyType.CollectionCardSlot => [10, 15, 25, 50, 100],
        _ => [],
    });

    /// <summary>The tags of each currency in the catalog and in offers. If an item has several, the first counts.</summary>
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

    /// <summary>The drawing and sound of one piece of a currency.</summary>
    public static Good GetGood(CurrencyType currency) => currency switch
    {
        CurrencyType.MainCurrency => Good.Coins,
        CurrencyType.HardCurrency => Good.Diamonds,
        CurrencyType.AdrenalineCurrency => Good.Adrenaline,
        CurrencyType.DustCurrency => Good.Dust,
        _ => Good.CardSlots,
    };

    /// <summary>The picture of an amount: the more, the higher the heap.</summary>
    public static Artwork GetStorePackIcon(CurrencyType currency, int quantity)
    {
        Good good = GetGood(currency);
        return good == Good.Dust ? new GoodDrawing(good) : new Heap(good, (int)GetPackStrengthLevel(currency, quantity) + 1);
    }

    /// <summary>The currency that an offer sells.</summary>
    public static CurrencyType GetCurrencyTypeFromOffer(StoreOffer offer)
    {
        foreach ((_, OfferTag? tag, CurrencyType currency) in _tags)
        {
            if (tag is { } known && offer.HasTag(known))
                return currency;
        }
        return CurrencyType.DustCurrency;
    }

    /// <summary>The smallest heap of the currency that an offer sells, for places that show every offer alike.</summary>
    public static (PackStrengthLevel Level, CurrencyType Currency) GetPackLevelAndCurrency(StoreOffer offer) => (PackStrengthLevel.Pack1, GetCurrencyTypeFromOffer(offer));

    /// <summary>The currency that a catalog item stands for; null for other items, and for currencies that this version doesn't know.</summary>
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
