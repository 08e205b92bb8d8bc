using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Store.Rewards;

/// <summary>A reward in the form in which it is shown.</summary>
public abstract record Prize(int Quantity)
{
    /// <summary>The name that players read.</summary>
    public abstract TextData Name { get; }

    /// <summary>Turns the items of rewards into prizes. Items that this version doesn't know are left out.</summary>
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

    /// <summary>The contents of a token: packs, money, or both. If several offers exchange the token, the first one stands for all.</summary>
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
        return money.Length > 0 && offer.DynamicItems.Count == 0 ? money : [new PackPrize(offer, times), .. money];
    }
}

/// <summary>An amount of a currency.</summary>
public sealed record CurrencyPrize(CurrencyType Currency, int Quantity) : Prize(Quantity)
{
    public override TextData Name => CurrencyTypeMap.Currencies[Currency].Name;
}

/// <summary>A number of packs. If a token can become different packs, the first one stands for all.</summary>
public sealed record PackPrize(StoreOffer Pack, int Quantity) : Prize(Quantity)
{
    private static readonly (EZarnItemTag Tag, CardRarity Rarity)[] _rarities =
        [(EZarnItemTag.Common, CardRarity.Common), (EZarnItemTag.Premium, CardRarity.Premium), (EZarnItemTag.Legendary, CardRarity.Legendary)];

    public override TextData Name => Pack.GetPackName();

    /// <summary>The rarity and number of the cards in one pack; null if they can have different rarities.</summary>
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
