using Material.Icons;
using Zarn.Engine.Scenes;
using Zarn.Online.Tracking;
using Zarn.UI.Notices;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.UI.Screens;

/// <summary>
/// Where everything begins: five tabs, what the player has, and what is new. Each area adds what is its own: the panel of a tab, and behaviours
/// for what comes by itself. A tab without a panel says so and leads on to another.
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

    /// <param name="header">What the player has.</param>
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

    /// <summary>Who the player is, what he has, and the bell.</summary>
    public BalanceHeader Header { get; }

    /// <summary>Makes what a tab shows, when it is first seen.</summary>
    public IDictionary<MainMenuSubMenus, Func<Element>> Panels { get; } = new Dictionary<MainMenuSubMenus, Func<Element>>();

    /// <summary>The tab that the player is on.</summary>
    public MainMenuSubMenus CurrentSubMenu { get; private set; } = MainMenuSubMenus.Events;

    /// <summary>Whether swipes change the tab.</summary>
    public bool Swipes { get; init; }

    /// <summary>Whether the way out of the game begins with a question.</summary>
    public bool AsksBeforeLeaving { get; init; } = true;

    /// <summary>What that question says, where it isn't the usual.</summary>
    public Func<TextData>? DescribeLeaving { get; init; }

    /// <summary>Tells of a weak connection where it matters.</summary>
    public ConnectionNotices? ConnectionNotices { get; init; }

    /// <summary>Opened with a tab, it begins there.</summary>
    public void Receive(object? data)
    {
        if (data is MainMenuSubMenus tab)
            Show(tab);
    }

    /// <summary>Leads the player to a tab, from whatever page they are on.</summary>
    public void Show(MainMenuSubMenus tab) => Forget(Pages.LeaveAll(() => Change(tab)));

    /// <summary>Leads the player to a certain place of a tab.</summary>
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
    }

    /// <summary>Says at a tab how many things are new behind it; <see cref="Badge.Dot"/> for a dot, 0 for nothing. The tab that one is on needs no mark.</summary>
    public void Mark(MainMenuSubMenus tab, int news) =>
        ((TabBarButton)_tabBar.SubMenuButtons[(int)tab]).News = tab == CurrentSubMenu ? 0 : news;

    /// <summary>Takes a tab out of use, because what it shows is switched off, or back into it. Who is on it then is led to the events.</summary>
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

    /// <summary>Makes room for a panel that fills the whole screen, or takes it back.</summary>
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

    /// <summary>Whoever buys should know why it takes long. Panels where points arrive live ask for it themselves.</summary>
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
