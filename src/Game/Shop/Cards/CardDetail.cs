using Material.Icons;
using Zarn.Events;
using Zarn.Online.Tracking;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Tabs;

namespace Zarn.Shop.Cards;

/// <summary>
/// All about a card: what it can become and what it turns into, and how its athlete is doing.
/// <c>Pages.Open(new CardDetail(card, services) { CanRecycle = true, CanLevelUp = true })</c>
/// </summary>
public sealed class CardDetail : Page
{
    private const float TabsTop = ScreenBar.BarHeight, PanelsTop = 208;

    private readonly CardValue _card;
    private readonly CardServices _services;
    private readonly ZarnEvent? _event;
    private readonly Balance _coins = new(CurrencyTypeMap.Currencies[CurrencyType.MainCurrency]), _dust = new(CurrencyTypeMap.Currencies[CurrencyType.DustCurrency]);

    /// <param name="card">The card.</param>
    /// <param name="services">What is needed of the rest of the game.</param>
    /// <param name="zarnEvent">The event that it is looked at for, if any.</param>
    /// <param name="tab">What is seen first.</param>
    public CardDetail(CardValue card, CardServices services, ZarnEvent? zarnEvent = null, CardDetailNavigation tab = CardDetailNavigation.Card)
    {
        (_card, _services, _event) = (card, services, zarnEvent);
        SegmentedTabs tabs = new(Texts.Card_Fantasy, Texts.Card_News, Texts.Card_Career, Texts.Card_Card) { Place = Place.Top(TabsTop, PanelsTop - TabsTop) };
        tabs.OnSwapToMenu((int)tab);
        Children =
        [
            new PanelStrip(tabs, MakePanel) { Place = Place.Fill(0, PanelsTop, 0, 0) },
            new ScreenBar(default, Close, MaterialIconKind.Close) { Right = [_coins, _dust] },
            tabs,
        ];
        Follow(services.Store.PlayerCurrencies, _ => (_coins.Amount, _dust.Amount) = (services.Store.GetBalance(CurrencyType.MainCurrency), services.Store.GetBalance(CurrencyType.DustCurrency)));
        TrackingEvents.SendCardSelected(card.Id);
    }

    /// <summary>Whether the card may be turned to dust here.</summary>
    public bool CanRecycle { get; init; }

    /// <summary>Whether it may be levelled up here.</summary>
    public bool CanLevelUp { get; init; }

    private Element MakePanel(int tab) => (CardDetailNavigation)tab switch
    {
        CardDetailNavigation.Fantasy => InTheMiddle(new CardDetailFantasy(_card, _services, _event?.Week.Infos)),
        CardDetailNavigation.News => InTheMiddle(new CardDetailNews(_card, _services)),
        CardDetailNavigation.Career => InTheMiddle(new CardDetailCareer(_card, _services)),
        _ => new CardPanel(_card, _services, _event, CanRecycle, CanLevelUp) { Recycled = Close, BalanceOf = currency => currency == CurrencyType.DustCurrency ? _dust : _coins },
    };

    /// <summary>In a wide window what one reads keeps its width.</summary>
    private static Element InTheMiddle(Element panel)
    {
        panel.Place = Place.FillCentre(Stage.UsualCanvas.X);
        return new Element { Children = [panel] };
    }
}

/// <summary>The tabs of the card screen.</summary>
public enum CardDetailNavigation
{
    Fantasy = 0,
    News = 1,
    Career = 2,
    Card = 3,
}
