namespace Zarn.Engine.Layout;

/// <summary>Views that are used again, those of each kind for themselves. One that isn't needed stays in the tree, unseen and deaf.</summary>
internal sealed class ViewPool(Element parent, Func<int, Element> make)
{
    private readonly Dictionary<int, Stack<Element>> _spare = [];

    /// <summary>The view that was given back last, or a new one.</summary>
    public Element Spawn(int kind)
    {
        if (_spare.TryGetValue(kind, out Stack<Element>? spare) && spare.TryPop(out Element? view))
        {
            (view.Opacity, view.BlocksInput) = (1, true);
            return view;
        }
        view = make(kind);
        parent.Children.Add(view);
        return view;
    }

    public void Despawn(int kind, Element view)
    {
        if (!view.Exists) return;
        (view.Opacity, view.BlocksInput) = (0, false);
        if (!_spare.TryGetValue(kind, out Stack<Element>? spare)) _spare[kind] = spare = new();
        spare.Push(view);
    }

    /// <summary>Destroys all views, those in use too.</summary>
    public void Clear()
    {
        _spare.Clear();
        parent.Children.Clear();
    }
}
