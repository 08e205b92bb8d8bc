using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Shop;

/// <summary>
/// All offers of the shop at one moment, sorted by the place where they are shown. It never changes: a later moment gets a new one.
/// </summary>
public sealed class ShopStock
{
    public static readonly ShopStock Empty = new([], [], static _ => [], needsShopTag: true, sellsSlots: true);

    /// <param name="offers">The league's offers.</param>
    /// <param name="products">The products for money.</param>
    /// <param name="getLinked">Finds the offers for which a token can be exchanged.</param>
    /// <param name="needsShopTag">Whether to show only offers with the tag of the shop.</param>
    /// <param name="sellsSlots">Whether the collection has a limited number of slots, so that more are sold.</param>
    public ShopStock(
        IEnumerable<StoreOffer> offers, IEnumerable<PrimaryStoreProduct> products, Func<Guid, IReadOnlyList<StoreOffer>> getLinked, bool needsShopTag, bool sellsSlots)
    {
        DateTime now = TimeUtils.ServerTime();
        StoreOffer[] all = [.. offers.Where(offer => IsForShop(offer, needsShopTag))];
        ChangesAt = all.SelectMany(static offer => new[] { offer.VisibleStartDate, offer.ApplicableStartDate, offer.VisibleEndDate, offer.ApplicableEndDate })
            .Where(change => change > now).DefaultIfEmpty(DateTime.MaxValue).Min();

        ILookup<Shelf, StoreOffer> sorted = all.Where(static offer => offer.IsVisible() && offer.IsAvailable()).ToLookup(Sort);
        ShopOffers[] paid = [.. products.Where(static product => product.Offer is not null).Select(static product => new ShopOffers(product.Offer!, Product: product))];
        ILookup<PackKind, ShopOffers> packs = ShopOffers.Join(sorted[Shelf.Packs])
            .OrderBy(static pack => pack.Offer.Strength).ThenBy(static pack => pack.GetCost(CurrencyType.MainCurrency)).ThenBy(static pack => pack.GetCost(CurrencyType.HardCurrency))
            .ToLookup(static pack => GetKind(pack.Offer));
        LeaguePacks = [.. packs[PackKind.League]];
        TeamPacks = packs[PackKind.Team].ToLookup(static pack => pack.Offer.Teams[0]);
        PositionPacks = packs[PackKind.Position].ToLookup(static pack => StoreUtils.GetPositionFromStoreOffer(pack.Offer));
        PaidPacks =
        [
            .. paid.Where(static item => item is { Offer.Type: OfferType.CardPack, Type: not (ShopOfferType.FeaturedBundle or ShopOfferType.EventBundle) })
                .OrderBy(static item => item.Product!.PrimaryStorePack.PriceDecimal),
        ];

        ShopOffers[] money = [.. paid.Where(static item => item is { Type: ShopOfferType.Currency }), .. sorted[Shelf.Money].Select(static offer => new ShopOffers(offer))];
        Money = money.Where(item => sellsSlots || !item.Offer.HasTag(OfferTag.Collection_card_slot_currency))
            .OrderBy(static item => item.Offer.HardCurrencyCost).ThenBy(static item => item.Offer.MainCurrencyCost).ThenBy(static item => item.Offer.GetQuantityCurrency())
            .ToLookup(static item => CurrencyTypeMap.GetCurrencyTypeFromOffer(item.Offer));

        FeaturedBundles =
        [
            .. paid.Where(static item => item.Type == ShopOfferType.FeaturedBundle).Concat(sorted[Shelf.FeaturedBundles].Select(static offer => new ShopOffers(offer)))
                .OrderBy(static item => item.Offer.BundleData.UI?.SortingIndex ?? 0),
        ];
        Banners =
        [
            .. GameBundle.Group(ShopOffers.Join(sorted[Shelf.Featured]))
                .GroupBy(static banner => banner.IsLarge ? $"{banner.Id}" : banner.Kind).Select(static same => same.First())
                .OrderBy(static banner => !banner.IsForCharity).ThenBy(static banner => banner.Ends),
        ];
        IEnumerable<ShopOffers> boxes = paid.Where(static item => item.Type == ShopOfferType.EventBundle).SelectMany(item => item.Offer.Items
            .Where(static token => token.IsGainedClaimableToken)
            .SelectMany(token => getLinked(token.Id).Where(static box => box.IsVisible()))
            .Select(box => item with { Offer = box }));
        Games = [.. GameBundle.Group([.. ShopOffers.Join(sorted[Shelf.Bundles]), .. boxes]).OrderBy(static game => game.Ends)];
    }

    /// <summary>The place of an offer in the shop.</summary>
    private enum Shelf
    {
        Nowhere,
        FeaturedBundles,
        Featured,
        Bundles,
        Packs,
        Money,
    }

    private enum PackKind
    {
        Unknown,
        League,
        Team,
        Position,
    }

    /// <summary>When the next offer begins or ends, by the league's clock.</summary>
    public DateTime ChangesAt { get; }

    public IReadOnlyList<ShopOffers> LeaguePacks { get; }

    public ILookup<TeamId, ShopOffers> TeamPacks { get; }

    public ILookup<CardPosition, ShopOffers> PositionPacks { get; }

    /// <summary>Packs of any kind that are sold for money, the cheapest first. Bundles have their own places.</summary>
    public IReadOnlyList<ShopOffers> PaidPacks { get; }

    /// <summary>Currencies by kind, the cheapest first.</summary>
    public ILookup<CurrencyType, ShopOffers> Money { get; }

    public IReadOnlyList<ShopOffers> FeaturedBundles { get; }

    /// <summary>The few games on the first page: those for charity, then the others by their end.</summary>
    public IReadOnlyList<GameBundle> Banners { get; }

    /// <summary>All offers for each game, sorted by kick-off.</summary>
    public IReadOnlyList<GameBundle> Games { get; }

    private static bool IsForShop(StoreOffer offer, bool needsShopTag) =>
        offer.Type is not (OfferType.DustingOffer or OfferType.LevelUpOffer) && new ShopOffers(offer).IsForSale
        && (needsShopTag ? offer.HasTag(OfferTag.Shop) : !offer.HasTag(OfferTag.Ftue) && !offer.HasTag(OfferTag.Reward));

    /// <summary>Finds the place of an offer. The first matching line counts.</summary>
    private static Shelf Sort(StoreOffer offer) => offer switch
    {
        { IsFeaturedBundle: true } => Shelf.FeaturedBundles,
        { IsFeatured: true, BundleData.BundleType.Length: > 0 } => Shelf.Featured,
        { BundleData.BundleType.Length: > 0 } when offer.HasTag(OfferTag.Bundle) => Shelf.Bundles,
        // It belongs to a product for money, which brings it along.
        _ when offer.Items.Any(static item => item.Type == EZarnItemType.Primarystore) => Shelf.Nowhere,
        { Type: OfferType.CardPack } => Shelf.Packs,
        { Type: OfferType.CurrencyPack } when !offer.HasTag(OfferTag.Ads) => Shelf.Money,
        _ => Shelf.Nowhere,
    };

    private static PackKind GetKind(StoreOffer pack) =>
        pack.HasTag(OfferTag.LeaguePack) ? pack.Items.Count > 0 ? PackKind.League : PackKind.Unknown
        : pack.Teams.Count == 1 ? PackKind.Team
        : StoreUtils.GetPositionFromStoreOffer(pack) != CardPosition.None ? PackKind.Position
        : PackKind.Unknown;
}
