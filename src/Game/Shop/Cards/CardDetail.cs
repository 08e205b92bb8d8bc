using Material.Icons;
using Zarn.Events;
using Zarn.Online.Tracking;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Tabs;

namespace Zarn.Shop.Cards;

/// <summary>
/// The page of a card: levelling it up, recycling it, and news of its athlete.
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
    /// <param name="services">What the page needs of the rest of the game.</param>
    /// <param name="zarnEvent">The event in which the card would play, if it is opened from one.</param>
    /// <param name="tab">The tab to open first.</param>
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

    /// <summary>Whether the card can be recycled on this page.</summary>
    public bool CanRecycle { get; init; }

    /// <summary>Whether it can be levelled up on this page.</summary>
    public bool CanLevelUp { get; init; }

    private Element MakePanel(int tab) => (CardDetailNavigation)tab switch
    {
        CardDetailNavigation.Fantasy => InTheMiddle(new CardDetailFantasy(_card, _services, _event?.Week.Infos)),
        CardDetailNavigation.News => InTheMiddle(new CardDetailNews(_card, _services)),
        CardDetailNavigation.Career => InTheMiddle(new CardDetailCareer(_card, _services)),
        _ => new CardDetailCrafting(_card, _services, _event, CanRecycle, CanLevelUp)
        {
            Recycled = Close,
            Risen = next => ShowsNow(next.Id),
            BalanceOf = currency => currency == CurrencyType.DustCurrency ? _dust : _coins,
        },
    };

    /// <summary>Keeps the panel's width in a wide window, and centres it.</summary>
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
