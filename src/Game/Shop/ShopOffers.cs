using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Shop;

/// <summary>The kind of an offer, which decides how the shop shows it.</summary>
public enum ShopOfferType
{
    Undefined = 0,
    FeaturedBundle = 1,

    /// <summary>A box of packs for one game.</summary>
    EventBundle = 2,
    Pack = 3,
    Currency = 4,
}

/// <summary>Something that the shop sells, with all ways to pay for it.</summary>
/// <param name="Offer">The offer itself. For a box that costs money, this is what the payment is exchanged for.</param>
/// <param name="SecondaryOffer">The same goods for another currency.</param>
/// <param name="Product">The same goods for money.</param>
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

    /// <summary>The two teams of the offer's game; empty if it isn't for a single game.</summary>
    public IReadOnlyList<TeamId> Game => Offer.Teams is [_, _] ? Offer.Teams : [];

    /// <summary>Whether it costs nothing, not even a token.</summary>
    public bool IsFree => Product is null && !Offers.Any(static offer => offer.Items.Any(static item => item.Quantity < 0));

    /// <summary>Whether it can be bought or taken for free. Some packs only come out of a bundle or an event.</summary>
    public bool IsForSale => IsFree || Product is not null || Prices.Any();

    /// <summary>The prices in coins and diamonds. A currency without a price is left out.</summary>
    public IEnumerable<(CurrencyType Currency, int Cost)> Prices =>
        _currencies.Select(currency => (Currency: currency, Cost: GetCost(currency))).Where(static price => price.Cost > 0);

    /// <summary>Whether the player can have it without paying money: one of its prices is enough.</summary>
    public bool IsAffordable(PlayerCurrencies purse) => IsFree || Prices.Any(price => purse[price.Currency] >= price.Cost);

    private IEnumerable<StoreOffer> Offers => SecondaryOffer is null ? [Offer] : [Offer, SecondaryOffer];

    /// <summary>Whether a purchase of it is still waiting for the league's answer.</summary>
    public bool IsOnItsWay(ISecondaryStoreManager store) => Offers.Any(offer => store.OnTheirWay.Value.Contains(offer.Id));

    /// <summary>Whether the league has changed it since, such as its price.</summary>
    public bool IsOutdated(ISecondaryStoreManager store) => Offers.Any(offer => store.Offers.Value.TryGetValue(offer.Id, out StoreOffer? now) && now.Revision != offer.Revision);

    /// <summary>Whether the player has had it, if it can be had only once or once a day.</summary>
    public bool IsTaken(ISecondaryStoreManager store) => Offers.Any(offer =>
        offer.IsDailyOffer ? store.FindTaken(offer) is not null
        : offer.OneTimePurchaseToken is { } token ? store.GetTokenDetails(token) is not null
        : offer.Items.Any(item => item is { Type: EZarnItemType.FTUERewardsToken, Quantity: > 0 } && store.GetTokenDetails(item.Id) is not null));

    /// <summary>The offer with a price in this currency; null when there is none.</summary>
    public StoreOffer? GetOffer(CurrencyType currency) => StoreOffer.GetCurrencyOffer(currency, Offers);

    /// <summary>The price in this currency; 0 when there is none.</summary>
    public int GetCost(CurrencyType currency) => GetOffer(currency)?.GetCost(currency) ?? 0;

    /// <summary>Joins offers that are the same pack for different currencies.</summary>
    public static IEnumerable<ShopOffers> Join(IEnumerable<StoreOffer> offers) => offers
        .GroupBy(static offer => offer.BundleData.PackId == Guid.Empty ? offer.Id : offer.BundleData.PackId)
        .Select(static same => new ShopOffers(same.First(), same.ElementAtOrDefault(1)));
}
