/*
 * Lays out a sheet with a close button, the player's balances, an element that the derived class
 * provides, and tiles for one currency. Each change of the store's offers runs Show, which sorts
 * them into a new ShopStock and replaces both the tiles and the balances.
 */
using Material.Icons;
using Zarn.Online.Parameters;
using Zarn.Shop.Panels;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.Shop;

/// <summary>
/// The base of sheets that sell a single currency where the player needs it. They list the present offers as soon as these are loaded.
/// </summary>
public abstract class MoneySheet : Sheet
{
    private const float BarHeight = 144, TitleAt = 120, BalancesAt = 20, NoticeGap = 32;

    private readonly ShopServices _shop;
    private readonly CurrencyType _currency;
    private readonly Row _balances;
    private readonly Element _tiles;

    /// <summary>
    /// The row and the element are made here because the base constructor needs them in its layout
    /// and the fields need the same two objects, which Show fills later.
    /// </summary>
    private protected MoneySheet(ShopServices shop, CurrencyType currency, Element need) : this(shop, currency, need, new Row { Place = Place.Right(BalancesAt) }, new Element()) { }

    private MoneySheet(ShopServices shop, CurrencyType currency, Element need, Row balances, Element tiles) : base(
        new Element { Height = BarHeight, Children = [new LocalizedText(CurrencyTypeMap.Currencies[currency].Name, TextStyle.Title) { Place = Place.Left(TitleAt) }, balances] },
        new Column { Gap = NoticeGap, Padding = new Insets(0, 0, 0, NoticeGap), Children = [new Row { Padding = new Insets(ListRow.SideMargin, 0), Children = [need] }, tiles] })
    {
        (_shop, _currency, _balances, _tiles) = (shop, currency, balances, tiles);
        Bar.Children.Add(new IconButton(MaterialIconKind.Close) { Place = Place.Left(24), Press = Close });
        // This comes after the fields are set, since Show reads them all.
        Follow(shop.Store.Offers, Show);
    }

    private void Show(IReadOnlyDictionary<Guid, StoreOffer> offers)
    {
        ShopStock stock = new(offers.Values, [], _shop.Store.GetLinkedOffersByToken, _shop.Switches.GetFeatureSwitch(FeatureSwitch.UseShopTag), sellsSlots: true);
        ShopOffers[] items = [.. stock.Money[_currency]];
        _tiles.Children = [new TileGrid(MoneyTiles.Make(_shop, items)) { Place = Place.Top() }];
        // A balance is shown only for a currency in which at least one item has an offer, the main
        // currency first.
        _balances.Children = [.. new[] { CurrencyType.MainCurrency, CurrencyType.HardCurrency }.Where(currency => items.Any(item => item.GetOffer(currency) is not null)).Select(MakeBalance)];
    }

    private Balance MakeBalance(CurrencyType currency)
    {
        Balance balance = new(CurrencyTypeMap.Currencies[currency]);
        // The change is only a signal; the amount itself comes from GetBalance.
        balance.Follow(_shop.Store.PlayerCurrencies, _ => balance.Amount = _shop.Store.GetBalance(currency));
        return balance;
    }
}
