namespace Zarn.Shop.Panels;

/// <summary>One page of the shop: zones below each other, made anew when something else is sold there.</summary>
internal abstract class ShopPanelBase : Element
{
    /// <summary>Space over the first zone where that begins with a title.</summary>
    protected const float AboveTitle = 48;

    private const float Foot = 56, BetweenZones = 56, BelowTitle = 32;

    private readonly Lamps _waiting = Lamps.InRow();
    private ShopOffers[]? _shown;
    private Func<Element?>? _findWanted;

    /// <param name="shop">What there is, and how it is bought.</param>
    /// <param name="stock">What is on the shelves.</param>
    /// <param name="top">Space over the first zone; panels need less than titles.</param>
    protected ShopPanelBase(ShopServices shop, ILive<ShopStock> stock, float top = AboveTitle)
    {
        Zones = new Column { Padding = new Insets(0, top, 0, Foot), Gap = BetweenZones };
        Shop = shop;
        View = new ScrollView { Place = Place.Fill(), Content = Zones };
        Children = [View, new ListEnd(), _waiting];
        Follow(stock, ShowOnce);
    }

    protected ShopServices Shop { get; }

    protected Column Zones { get; }

    protected ScrollView View { get; }

    /// <summary>Whether the league has told of all that it offers.</summary>
    protected bool IsAllKnown => Shop.Store.DelayedOffersReady;

    /// <summary>What there is for this page.</summary>
    protected abstract IEnumerable<ShopOffers> Choose(ShopStock stock);

    /// <summary>Fills the empty zones.</summary>
    protected abstract void Show(ShopStock stock);

    /// <summary>Scrolls to one of the zones as soon as it is there: the page may be on its way in, or the shop still waits for its offers.</summary>
    protected void ScrollTo(Func<Element?> zone)
    {
        _findWanted = zone;
        ScrollToWanted();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ScrollToWanted();
    }

    /// <summary>A title over tiles.</summary>
    protected static Column MakeZone(TextData title, IEnumerable<Tile> tiles) => new() { Gap = BelowTitle, Children = [new SectionHeader(title), new TileGrid(tiles)] };

    /// <summary>What stands over the first that costs money; absent where none of it does, or where it is real.</summary>
    protected PlayMoney? MakePurse(IEnumerable<ShopOffers> items) =>
        Shop.FetchPlayMoney is { } fetch && items.Any(static item => item.Product is not null) ? new PlayMoney(Shop, fetch) : null;

    /// <summary>As long as the same is sold the page stays as the player has left it.</summary>
    private void ShowOnce(ShopStock stock)
    {
        ShopOffers[] items = [.. Choose(stock)];
        bool isWaiting = items.Length == 0 && !IsAllKnown;
        if (_shown is not null && items.SequenceEqual(_shown) && isWaiting == _waiting.Active)
            return;
        (_shown, _waiting.Active) = (items, isWaiting);
        Zones.Children = null;
        Show(stock);
        ScrollToWanted();
    }

    private void ScrollToWanted()
    {
        if (_findWanted is not null && ActiveInTree)
            After(TimeSpan.Zero, Scroll);
    }

    private void Scroll()
    {
        if (_findWanted?.Invoke() is not { } zone)
            return;
        _findWanted = null;
        Stage.Current.LayOut();
        View.Offset = View.OffsetThatCentres(zone);
    }
}
