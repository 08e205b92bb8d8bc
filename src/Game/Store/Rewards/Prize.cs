using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store.Rewards;

/// <summary>Something that is won, as it can be shown.</summary>
public abstract record Prize(int Quantity)
{
    /// <summary>What it is called.</summary>
    public abstract TextData Name { get; }

    /// <summary>Finds out what rewards are. What this version doesn't know is left out.</summary>
    public static IReadOnlyList<Prize> Of(IEnumerable<SecondaryStoreItem> rewards, CatalogManager catalog, ISecondaryStoreManager store) =>
        [.. rewards.SelectMany(reward => Of(reward, catalog, store))];

    private static Prize[] Of(SecondaryStoreItem reward, CatalogManager catalog, ISecondaryStoreManager store)
    {
        ExtractedCatalogItem? item = catalog.GetItemForId(reward.ItemId);
        switch (item?.Type)
        {
            case EZarnItemType.Currency when CurrencyTypeMap.GetCurrencyTypeFromItem(item) is { } currency:
                return [new CurrencyPrize(currency, reward.Quantity)];
            case EZarnItemType.Common or EZarnItemType.Premium or EZarnItemType.Legendary or EZarnItemType.FreeAgent:
                return [new CardPrize(Enum.Parse<CardRarity>($"{item.Type}"), reward.Quantity)];
            case EZarnItemType.Token:
                return store.GetLinkedOffersByToken(reward.ItemId) is [var offer, ..] ? In(offer, reward.Quantity) : [];
            default:
                Logger.WarningAll(LogCategory.ContentManager, "This version doesn't know what the reward {0} is", reward.ItemId);
                return [];
        }
    }

    /// <summary>Of the offers that a token may become, the first tells what they are like: money, or packs.</summary>
    private static Prize[] In(StoreOffer offer, int times)
    {
        Prize[] money =
        [
            .. from item in offer.Items
               where item is { IsCurrency: true, Quantity: > 0 }
               let currency = CurrencyTypeMap.GetCurrencyTypeFromItem(item.Item)
               where currency is not null
               select new CurrencyPrize(currency.Value, times * item.Quantity),
        ];
        return money.Length > 0 && offer.DynamicItems.Count == 0 ? money : [new PackPrize(offer, times)];
    }
}

/// <summary>An amount of a currency.</summary>
public sealed record CurrencyPrize(CurrencyType Currency, int Quantity) : Prize(Quantity)
{
    public override TextData Name => CurrencyTypeMap.Currencies[Currency].Name;
}

/// <summary>Packs. Of those that a token may become, the first shows what they look like.</summary>
public sealed record PackPrize(StoreOffer Pack, int Quantity) : Prize(Quantity)
{
    private static readonly (EZarnItemTag Tag, CardRarity Rarity)[] _rarities =
        [(EZarnItemTag.Common, CardRarity.Common), (EZarnItemTag.Premium, CardRarity.Premium), (EZarnItemTag.Legendary, CardRarity.Legendary)];

    public override TextData Name => Pack.GetPackName();

    /// <summary>The rarity of all cards in one pack, and how many they are; null where there may be several.</summary>
    public (CardRarity Rarity, int Cards)? OnlyRarity
    {
        get
        {
            CardRarity[] possible = [.. Pack.DynamicItems.SelectMany(static draw => draw.PossibleItems).SelectMany(RaritiesOf).Distinct()];
            return possible is [var only] ? (only, Pack.DynamicItems.Sum(static draw => (int)draw.IterationCount)) : null;
        }
    }

    private static IEnumerable<CardRarity> RaritiesOf(StorePossibleItem item) =>
        _rarities.Where(rarity => item.Tags.Contains(rarity.Tag)).Take(1).Select(static rarity => rarity.Rarity);
}

/// <summary>Cards of one rarity.</summary>
public sealed record CardPrize(CardRarity Rarity, int Quantity) : Prize(Quantity)
{
    public override TextData Name => CardLocalizationHelper.GetRarity(Rarity);
}
