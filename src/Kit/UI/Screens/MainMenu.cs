using Material.Icons;
using Zarn.Engine.Scenes;
using Zarn.Online.Tracking;
using Zarn.UI.Notices;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.UI.Screens;

/// <summary>
/// The main menu: five tabs, the header with the player's balances, and the notifications. Each area of the game adds the panel of its tab, and
/// behaviours for things that happen by themselves. A tab without a panel tells so, and leads to another one.
/// </summary>
public sealed class MainMenu : UISingleton<MainMenu>, ISceneRoot
{
    private const string AnalyticsName = "MainMenu";

    private static readonly Place _betweenBars = Place.Fill(0, BalanceHeader.BarHeight, 0, TabBar.BarHeight);

    private static readonly Tab[] _tabs =
    [
        new(MainMenuSubMenus.Shop, Texts.Menu_Shop, MaterialIconKind.Storefront, "Shop Menu",
            Texts.Events_AvailableSoon, Texts.Button_ToTheEvents, MainMenuSubMenus.Events),
        new(MainMenuSubMenus.Collection, Texts.Menu_Collection, MaterialIconKind.Cards, "Card Collection Menu",
            Texts.Collection_NoCardsYet, Texts.Button_ToTheShop, MainMenuSubMenus.Shop),
        new(MainMenuSubMenus.Events, Texts.Menu_Events, MaterialIconKind.Stadium, "Events Menu",
            Texts.EventIncentive_Available_Title, Texts.Button_ToTheNews, MainMenuSubMenus.News),
        new(MainMenuSubMenus.Community, Texts.Menu_Community, MaterialIconKind.AccountGroup, "Community Menu",
            Texts.Events_AvailableSoon, Texts.Button_ToTheNews, MainMenuSubMenus.News),
        new(MainMenuSubMenus.News, Texts.Menu_News, MaterialIconKind.NewspaperVariant, "League News Menu",
            Texts.News_Empty, Texts.Button_ToTheEvents, MainMenuSubMenus.Events),
    ];

    private readonly PanelStrip _panels;
    private readonly List<(Button Way, MainMenuSubMenus LeadsTo)> _waysOn = [];
    private readonly TabBar _tabBar = new(_tabs.Select(tab => new TabBarButton(tab.Icon, tab.Name, (int)tab.Menu)));

    /// <param name="header">The header with the player's balances.</param>
    public MainMenu(BalanceHeader header)
    {
        Header = header;
        _panels = new PanelStrip((int)CurrentSubMenu, tab => MakePanel((MainMenuSubMenus)tab))
        {
            Place = _betweenBars,
            Next = side => Swipes ? _tabBar.Next(side) : null,
            Drawn = _tabBar.Choose,
        };
        Place = Place.Fill();
        Children = [new MenuColumn(_panels, header, _tabBar)];
        Add(MusicState.Menu());
        _tabBar.Chosen += tab => Show((MainMenuSubMenus)tab);
        _tabBar.OnSwapToMenu((int)CurrentSubMenu);
    }

    /// <summary>Raised after another tab was chosen.</summary>
    public event Action? TabChanged;

    /// <summary>The header with the player's avatar, the balances and the bell.</summary>
    public BalanceHeader Header { get; }

    /// <summary>Makes the panel of each tab when it is first shown.</summary>
    public IDictionary<MainMenuSubMenus, Func<Element>> Panels { get; } = new Dictionary<MainMenuSubMenus, Func<Element>>();

    /// <summary>The current tab.</summary>
    public MainMenuSubMenus CurrentSubMenu { get; private set; } = MainMenuSubMenus.Events;

    /// <summary>Whether swipes change the tab.</summary>
    public bool Swipes { get; init; }

    /// <summary>Whether the player is asked before the game is closed.</summary>
    public bool AsksBeforeLeaving { get; init; } = true;

    /// <summary>What that question says about the time in which the player is away.</summary>
    public Func<TextData>? DescribeLeaving { get; init; }

    /// <summary>Tells the player about a weak connection in the shop.</summary>
    public ConnectionNotices? ConnectionNotices { get; init; }

    /// <summary>If the scene is opened with a tab, the menu begins there.</summary>
    public void Receive(object? data)
    {
        if (data is MainMenuSubMenus tab)
            Show(tab);
    }

    /// <summary>Closes all pages, and shows a tab.</summary>
    public void Show(MainMenuSubMenus tab) => Forget(Pages.LeaveAll(() => Change(tab)));

    /// <summary>Closes all pages, shows a tab, and goes to a place in its panel.</summary>
    public void Show<TPanel>(MainMenuSubMenus tab, Action<TPanel> go) where TPanel : Element => Forget(Pages.LeaveAll(() =>
    {
        Change(tab);
        if (_panels.CurrentPanel is TPanel panel)
            go(panel);
    }));

    private void Change(MainMenuSubMenus tab)
    {
        if (tab == CurrentSubMenu)
            return;
        CurrentSubMenu = tab;
        _tabBar.OnSwapToMenu((int)tab);
        Mark(tab, 0);
        Tell(tab);
        TellWeakConnection();
        _panels.Show((int)tab);
        Guard.Raise(TabChanged);
    }

    /// <summary>
    /// Shows the number of new things on a tab; <see cref="Badge.Dot"/> for a dot, 0 for nothing. The current tab never has a mark.
    /// </summary>
    public void Mark(MainMenuSubMenus tab, int news) =>
        ((TabBarButton)_tabBar.SubMenuButtons[(int)tab]).News = tab == CurrentSubMenu ? 0 : news;

    /// <summary>Enables or disables a tab whose feature can be switched off. A player who is on a disabled tab is led to the events.</summary>
    public void SetInUse(MainMenuSubMenus tab, bool isInUse)
    {
        _tabBar.SubMenuButtons[(int)tab].Interactable = isInUse;
        foreach ((Button way, MainMenuSubMenus leadsTo) in _waysOn)
            if (leadsTo == tab)
                way.Active = isInUse;
        if (isInUse)
            return;
        Mark(tab, 0);
        if (tab == CurrentSubMenu)
            Show(MainMenuSubMenus.Events);
    }

    /// <summary>Hides header and tabs for a panel that fills the whole screen, or shows them again.</summary>
    public void SetActiveHeaderAndFooter(bool active)
    {
        Header.Active = _tabBar.Active = active;
        _panels.Place = active ? _betweenBars : Place.Fill();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        BackButtonManager back = BackButtonManager.Current;
        (back.GoHome, back.AsksBeforeLeaving, back.DescribeLeaving) = (GoToEvents, AsksBeforeLeaving, DescribeLeaving);
        ToastScreens.Tell();
        TellWeakConnection();
    }

    protected override void OnDisabled()
    {
        BackButtonManager.Instance?.GoHome = null;
        BackButtonManager.Instance?.DescribeLeaving = null;
        ConnectionNotices?.TellWeakConnection(this, false);
        base.OnDisabled();
    }

    private static void Tell(MainMenuSubMenus tab)
    {
        if (tab == MainMenuSubMenus.Shop)
            TrackingEvents.IncrementStoreVisits();
        TrackingEvents.SendSubMenuOpenedEvent(AnalyticsName, $"{tab}");
        TrackingEvents.SendMenuOpenedEvent(_tabs[(int)tab].AnalyticsName);
    }

    private bool GoToEvents()
    {
        if (CurrentSubMenu == MainMenuSubMenus.Events)
            return false;
        Show(MainMenuSubMenus.Events);
        return true;
    }

    /// <summary>Tells about a weak connection in the shop only. Pages with live points do it themselves.</summary>
    private void TellWeakConnection() => ConnectionNotices?.TellWeakConnection(this, CurrentSubMenu == MainMenuSubMenus.Shop);

    private Element MakePanel(MainMenuSubMenus tab) =>
        Panels.TryGetValue(tab, out Func<Element>? make) ? make() : MakeEmptyPanel(_tabs[(int)tab]);

    private Element MakeEmptyPanel(Tab tab)
    {
        Button way = new(tab.WayOn, size: ButtonSize.Small)
        {
            Active = _tabBar.SubMenuButtons[(int)tab.LeadsTo].Interactable,
            Press = () => Show(tab.LeadsTo),
        };
        _waysOn.Add((way, tab.LeadsTo));
        return new Element { Children = [new EmptyState(tab.Icon, tab.Empty, way)] };
    }

    private sealed record Tab(
        MainMenuSubMenus Menu, TextData Name, MaterialIconKind Icon, string AnalyticsName, TextData Empty, TextData WayOn, MainMenuSubMenus LeadsTo);
}
