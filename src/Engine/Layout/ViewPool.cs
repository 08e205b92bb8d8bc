namespace Zarn.Engine.Layout;

/// <summary>A view of a list, and the row that it shows at the moment.</summary>
internal sealed class RowView(Element element, int kind)
{
    public Element Element => element;

    public int Kind => kind;

    /// <summary>The height that it was made with; not a number where it is as high as what it shows.</summary>
    public float OwnHeight { get; } = element.AnchorMin.Y == element.AnchorMax.Y ? element.Place.Size.Y : Place.Auto;

    public int Index { get; set; }

    public bool Stale { get; set; }

    public bool CentreSeen { get; set; }

    public bool IsSpare { get; set; }
}

/// <summary>
/// Views that are used again, those of each kind for themselves. One that isn't needed is unseen and deaf at once, but hidden
/// only when the list rests: showing and hiding in every frame would cost more than it saves.
/// </summary>
internal sealed class ViewPool(Element parent, Func<int, Element> make)
{
    private readonly Dictionary<int, Stack<RowView>> _spare = [];

    /// <summary>Given back since the list rested last.</summary>
    private readonly List<RowView> _shownSpares = [];

    /// <summary>The view that was given back last, or a new one.</summary>
    public RowView Spawn(int kind)
    {
        if (_spare.TryGetValue(kind, out Stack<RowView>? spare) && spare.TryPop(out RowView? view))
        {
            view.IsSpare = false;
            (view.Element.Opacity, view.Element.BlocksInput, view.Element.Active) = (1, true, true);
            return view;
        }
        view = new RowView(make(kind), kind);
        parent.Children.Add(view.Element);
        return view;
    }

    public void Despawn(RowView view)
    {
        if (!view.Element.Exists)
            return;
        // The next row that it shows is neither pressed nor pointed at.
        Stage.Current.Input.Forget(view.Element);
        (view.Element.Opacity, view.Element.BlocksInput) = (0, false);
        if (!_spare.TryGetValue(view.Kind, out Stack<RowView>? spare))
            _spare[view.Kind] = spare = new();
        spare.Push(view);
        view.IsSpare = true;
        _shownSpares.Add(view);
    }

    /// <summary>Hides what is in reserve, so that its timers and subscriptions rest.</summary>
    public void HideSpares()
    {
        // Whoever hears that a view is hidden may change the list, and need one of the others again or give back more.
        for (int i = 0; i < _shownSpares.Count; i++)
            if (_shownSpares[i].IsSpare)
                _shownSpares[i].Element.Active = false;
        _shownSpares.Clear();
    }
}
