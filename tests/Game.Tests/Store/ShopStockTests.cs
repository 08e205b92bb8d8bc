/*
 * Builds a ShopStock from hand-made offers and checks how it merges, sorts and filters them into
 * league packs and banners. The tests describe offers through Pack, Until and Featured, which all
 * end in Make, and Stock hands them over. The server clock is static: the constructor fixes it at
 * _now and Dispose resets the statics, so dates have to be given relative to _now.
 */
using Zarn.Shop;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Game.Tests.Store;

/// <summary>How the league's offers are arranged in the shop.</summary>
public sealed class ShopStockTests : IDisposable
{
    private static readonly DateTime _now = new(2025, 10, 16, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The tag decides which price an offer gets: Soft_currency counts as main currency,
    /// Hard_currency as hard currency.
    /// </summary>
    private static readonly ExtractedCatalogItem _coins = new() { Id = Guid.NewGuid(), Type = EZarnItemType.Currency, Tags = [EZarnItemTag.Soft_currency] },
        _diamonds = new() { Id = Guid.NewGuid(), Type = EZarnItemType.Currency, Tags = [EZarnItemTag.Hard_currency] };

    public ShopStockTests() => TimeUtils.ServerTime = static () => _now;

    public void Dispose() => Statics.Reset();

    [Fact]
    public void A_pack_with_two_offers_is_one_thing_with_two_prices()
    {
        Guid pack = Guid.NewGuid();
        // The first two offers share a PackId and become one item, (600, 30). The others have
        // OfferObj.None and stay separate, and their missing hard price reads as 0.
        ShopStock stock = Stock(
            Pack(new OfferObj { PackId = pack }, _coins, 600, OfferTag.LeaguePack), Pack(new OfferObj { PackId = pack }, _diamonds, 30, OfferTag.LeaguePack),
            Pack(OfferObj.None, _coins, 700, OfferTag.LeaguePack), Pack(OfferObj.None, _coins, 800, OfferTag.LeaguePack));
        Assert.Equal([(600, 30), (700, 0), (800, 0)], stock.LeaguePacks.Select(static item =>
            (item.GetOffer(CurrencyType.MainCurrency)?.MainCurrencyCost ?? 0, item.GetOffer(CurrencyType.HardCurrency)?.HardCurrencyCost ?? 0)));
    }

    [Fact]
    public void Packs_stand_by_strength_and_price_and_those_without_a_kind_nowhere()
    {
        // Gold costs 1 coin and still stands last, so strength goes before price. The diamond pack
        // precedes the coin packs although 900 is the highest number.
        StoreOffer gold = Make(OfferObj.None, _coins, 1, null, null, OfferTag.LeaguePack, OfferTag.Gold), dear = Pack(OfferObj.None, _coins, 700, OfferTag.LeaguePack),
            cheap = Pack(OfferObj.None, _coins, 600, OfferTag.LeaguePack), diamonds = Pack(OfferObj.None, _diamonds, 900, OfferTag.LeaguePack);
        StoreOffer empty = new(new Offer { OfferId = Guid.NewGuid(), Type = OfferType.CardPack, Tags = [OfferTag.Shop, OfferTag.LeaguePack] }, static _ => null);
        ShopStock stock = Stock(gold, dear, empty, cheap, Pack(OfferObj.None, _coins, 500, OfferTag.Bronze), diamonds);
        Assert.Equal([diamonds, cheap, dear, gold], stock.LeaguePacks.Select(static item => item.Offer));
    }

    [Fact]
    public void The_stock_has_only_available_offers_and_knows_for_how_long()
    {
        // Seen from _now, over ended an hour ago, soon ends in 2 hours, and later runs from 0.5 to
        // 1 hour. The next change is therefore the start of later, at 0.5.
        StoreOffer open = Pack(OfferObj.None, _coins, 1, OfferTag.LeaguePack), over = Until(-1), soon = Until(2), later = Until(1, from: 0.5);
        // Its price is a token and not a currency, which keeps it out of the stock.
        StoreOffer onlyWon = Pack(OfferObj.None, new ExtractedCatalogItem { Id = Guid.NewGuid(), Type = EZarnItemType.Token }, 1, OfferTag.LeaguePack);
        ShopStock stock = Stock(open, over, soon, later, onlyWon);
        Assert.Equal([open, soon], stock.LeaguePacks.Select(static item => item.Offer));
        Assert.Equal(_now.AddHours(0.5), stock.ChangesAt);
    }

    [Fact]
    public void Big_games_have_a_banner_each_and_others_one_for_their_kind()
    {
        StoreOffer[] offers =
        [
            Featured("sunday night", 30), Featured("thursday night", 20), Featured("sunday night", 10), Featured("week of cards", 5), Featured("week of cards", 6), Featured("for charity", 40),
        ];
        // Both sunday night offers keep a banner, while the two for week of cards share one. The
        // games stand behind the other kinds, by their end: 10, 20 and 30 hours.
        Assert.Equal(["for charity", "week of cards", "sunday night", "thursday night", "sunday night"], Stock(offers).Banners.Select(static banner => banner.Kind));
    }

    private static ShopStock Stock(params StoreOffer[] offers) => new(offers, [], static _ => [], needsShopTag: true, sellsSlots: true);

    private static StoreOffer Featured(string kind, double hours) =>
        Make(new OfferObj { BundleType = kind, GroupBundleID = Guid.NewGuid() }, _coins, 600, _now.AddHours(hours), null, OfferTag.Featured, OfferTag.PackOffers);

    private static StoreOffer Until(double hours, double? from = null) =>
        Make(OfferObj.None, _coins, 600, _now.AddHours(hours), from is { } start ? _now.AddHours(start) : null, OfferTag.LeaguePack, OfferTag.PackOffers);

    private static StoreOffer Pack(OfferObj face, ExtractedCatalogItem currency, int price, OfferTag kind) => Make(face, currency, price, null, null, kind, OfferTag.PackOffers);

    /// <summary>
    /// A price is an item with a negative quantity, so 600 becomes -600. The lookup returns the
    /// given currency for whatever id it is asked.
    /// </summary>
    private static StoreOffer Make(OfferObj face, ExtractedCatalogItem currency, int price, DateTime? end, DateTime? start, params OfferTag[] tags) => new(new Offer
    {
        OfferId = Guid.NewGuid(),
        Type = OfferType.CardPack,
        Tags = [OfferTag.Shop, .. tags],
        Items = [new SpaceOfferItem { ItemId = currency.Id, Quantity = -price }],
        VisibleStartDate = start,
        VisibleEndDate = end,
        Obj = face,
    }, _ => currency);
}
