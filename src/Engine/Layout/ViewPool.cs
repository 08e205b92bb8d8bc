namespace Zarn.Engine.Layout;

/// <summary>A view in a list, and the row that it shows at the moment.</summary>
internal sealed class RowView(Element element, int kind)
{
    public Element Element => element;

    public int Kind => kind;

    /// <summary>The fixed height that the view was made with; not a number when its height depends on its content.</summary>
    public float OwnHeight { get; } = element.AnchorMin.Y == element.AnchorMax.Y ? element.Place.Size.Y : Place.Auto;

    public int Index { get; set; }

    public bool Stale { get; set; }

    public bool CentreSeen { get; set; }

    public bool IsSpare { get; set; }
}

/// <summary>
/// Keeps views for other rows, separately for each kind. A view that isn't needed becomes transparent and takes no input at once, but
/// is hidden only when the list stops: hiding and showing in every frame would be slow.
/// </summary>
internal sealed class ViewPool(Element parent, Func<int, Element> make)
{
    private readonly Dictionary<int, Stack<RowView>> _spare = [];

    /// <summary>Views that were returned since the list last stopped, and aren't hidden yet.</summary>
    private readonly List<RowView> _shownSpares = [];

    /// <summary>Takes a view from the pool, or makes a new one.</summary>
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
        // Press, pointer and focus were meant for the old row and mustn't go on with the next one.
        Stage.Current.Input.Forget(view.Element);
        (view.Element.Opacity, view.Element.BlocksInput) = (0, false);
        if (!_spare.TryGetValue(view.Kind, out Stack<RowView>? spare))
            _spare[view.Kind] = spare = new();
        spare.Push(view);
        view.IsSpare = true;
        _shownSpares.Add(view);
    }

    /// <summary>Destroys the unused views.</summary>
    public void Clear()
    {
        foreach (RowView view in _spare.Values.SelectMany(static views => views))
            view.Element.Destroy();
        _spare.Clear();
        _shownSpares.Clear();
    }

    /// <summary>Hides the unused views, so that their timers and listeners stop.</summary>
    public void HideSpares()
    {
        // Hiding a view may change the list, which may take views from the pool or return more.
        for (int i = 0; i < _shownSpares.Count; i++)
            if (_shownSpares[i].IsSpare)
                _shownSpares[i].Element.Active = false;
        _shownSpares.Clear();
    }
}
