using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Shop;

/// <summary>What kind of thing is for sale, which says how the shop shows it.</summary>
public enum ShopOfferType
{
    Undefined = 0,
    FeaturedBundle = 1,

    /// <summary>A box of packs for one game.</summary>
    EventBundle = 2,
    Pack = 3,
    Currency = 4,
}

/// <summary>One thing in the shop, with every way to pay for it.</summary>
/// <param name="Offer">What it gives. Of a box that is paid with money it is what the payment is exchanged for.</param>
/// <param name="SecondaryOffer">The same for the other currency.</param>
/// <param name="Product">The same for money.</param>
public sealed record ShopOffers(StoreOffer Offer, StoreOffer? SecondaryOffer = null, PrimaryStoreProduct? Product = null)
{
    private static readonly CurrencyType[] _currencies = [CurrencyType.MainCurrency, CurrencyType.HardCurrency];

    public ShopOfferType Type => Offer switch
    {
        { IsFeaturedBundle: true } => ShopOfferType.FeaturedBundle,
        { IsEventBundle: true } => ShopOfferType.EventBundle,
        _ when Offer.HasTag(OfferTag.PackOffers) => ShopOfferType.Pack,
        { IsCurrency: true } => ShopOfferType.Currency,
        _ => ShopOfferType.Undefined,
    };

    /// <summary>The two teams of the game that it is for; none for what fits every game.</summary>
    public IReadOnlyList<TeamId> Game => Offer.Teams is [_, _] ? Offer.Teams : [];

    /// <summary>Whether it costs nothing at all. What is exchanged for a token does.</summary>
    public bool IsFree => Product is null && !Offers.Any(static offer => offer.Items.Any(static item => item.Quantity < 0));

    /// <summary>Whether it can be paid for, or simply taken. What only comes out of a bundle or an event can't.</summary>
    public bool IsForSale => IsFree || Product is not null || Prices.Any();

    /// <summary>What it costs in coins, and what in diamonds; a currency in which it has no price is missing.</summary>
    public IEnumerable<(CurrencyType Currency, int Cost)> Prices =>
        _currencies.Select(currency => (Currency: currency, Cost: GetOffer(currency)?.GetCost(currency) ?? 0)).Where(static price => price.Cost > 0);

    private IEnumerable<StoreOffer> Offers => SecondaryOffer is null ? [Offer] : [Offer, SecondaryOffer];

    /// <summary>Whether it is bought already, as far as anybody knows.</summary>
    public bool IsOnItsWay(ISecondaryStoreManager store) => Offers.Any(offer => store.OnTheirWay.Value.Contains(offer.Id));

    /// <summary>The offer that has its price in this currency, if there is one.</summary>
    public StoreOffer? GetOffer(CurrencyType currency) => StoreOffer.GetCurrencyOffer(currency, Offers);

    /// <summary>Joins the offers that are one pack with two prices.</summary>
    public static IEnumerable<ShopOffers> Join(IEnumerable<StoreOffer> offers) => offers
        .GroupBy(static offer => offer.BundleData.PackId == Guid.Empty ? offer.Id : offer.BundleData.PackId)
        .Select(static same => new ShopOffers(same.First(), same.ElementAtOrDefault(1)));
}
