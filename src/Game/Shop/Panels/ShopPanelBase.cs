namespace Zarn.Shop.Panels;

/// <summary>The base of the shop's pages. A page has zones below each other, which are rebuilt when its offers change.</summary>
internal abstract class ShopPanelBase : Element
{
    /// <summary>The space above the first zone if that begins with a title.</summary>
    protected const float AboveTitle = 48;

    private const float Foot = 56, BetweenZones = 56, BelowTitle = 32;

    private readonly Lamps _waiting = Lamps.InRow();
    private readonly Dictionary<Guid, Element> _unfolded = [];
    private ShopOffers[]? _shown;
    private Func<Element?>? _findWanted;

    /// <param name="shop">What the shop needs.</param>
    /// <param name="stock">The present offers.</param>
    /// <param name="top">The space above the first zone. Panels need less than titles.</param>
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

    /// <summary>Whether all offers are loaded.</summary>
    protected bool IsAllKnown => Shop.Store.DelayedOffersReady;

    /// <summary>The offers for this page.</summary>
    protected abstract IEnumerable<ShopOffers> Choose(ShopStock stock);

    /// <summary>Builds the zones. They are empty before this call.</summary>
    protected abstract void Show(ShopStock stock);

    /// <summary>Whether the player has unfolded a game. Then it has to be unfolded when the zones are rebuilt.</summary>
    protected bool IsUnfolded(Guid game) => _unfolded.ContainsKey(game);

    /// <summary>Remembers that the player has unfolded a game, or folded it up.</summary>
    protected void Remember(Guid game, Element panel, bool isUnfolded)
    {
        if (isUnfolded)
            _unfolded[game] = panel;
        else
            _unfolded.Remove(game);
    }

    /// <summary>Scrolls to a zone as soon as it exists: the page may still be opening, or waiting for its offers.</summary>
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

    /// <summary>A zone with a title and tiles.</summary>
    protected static Column MakeZone(TextData title, IEnumerable<Tile> tiles) => new() { Gap = BelowTitle, Children = [new SectionHeader(title), new TileGrid(tiles)] };

    /// <summary>The line about play money; null if nothing here costs money, or if that is real.</summary>
    protected PlayMoney? MakePurse(IEnumerable<ShopOffers> items) =>
        Shop.FetchPlayMoney is { } fetch && items.Any(static item => item.Product is not null) ? new PlayMoney(Shop, fetch) : null;

    /// <summary>Rebuilds the zones only if the offers have changed. What the player has unfolded stays where it is on the screen.</summary>
    private void ShowOnce(ShopStock stock)
    {
        ShopOffers[] items = [.. Choose(stock)];
        bool isWaiting = items.Length == 0 && !IsAllKnown;
        if (_shown is not null && items.SequenceEqual(_shown) && isWaiting == _waiting.Active)
            return;
        (_shown, _waiting.Active) = (items, isWaiting);
        Dictionary<Guid, float> tops = _unfolded.ToDictionary(static game => game.Key, game => game.Value.AreaIn(View).Top);
        Zones.Children = null;
        Show(stock);
        foreach ((Guid game, Element panel) in _unfolded)
        {
            if (!panel.Exists)
                _unfolded.Remove(game);
            else if (tops.TryGetValue(game, out float top))
                View.Hold(panel, top);
        }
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
