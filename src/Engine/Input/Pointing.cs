namespace Zarn.Engine.Input;

/// <summary>
/// Keeps the elements that the pointer is over. An element gets the pointer only when the pointer moves, not when the element itself
/// scrolls or opens under it. Fingers don't count. It loses the pointer when it moves away.
/// </summary>
internal sealed class Pointing(Stage stage)
{
    private readonly List<Element> _hovered = [];
    private readonly List<Element> _hoveredBefore = [];
    private Cursor _cursor;

    /// <summary>The element that a press would reach.</summary>
    public IPointerTarget? Target { get; private set; }

    /// <summary>The pointer has moved. <paramref name="uppermost"/> is the highest element under it.</summary>
    public void Move(Element? uppermost, PointerEvent pointer)
    {
        _hoveredBefore.Clear();
        _hoveredBefore.AddRange(_hovered);
        _hovered.Clear();
        for (Element? element = uppermost; element is not null; element = element.Parent)
            if (element.Get<IPointerHover>() is not null)
                _hovered.Add(element);
        foreach (Element left in _hoveredBefore)
            if (!_hovered.Contains(left))
                Exit(left, pointer);
        foreach (Element come in _hovered)
            if (!_hoveredBefore.Contains(come))
                come.Get<IPointerHover>()?.PointerEnter(pointer);
        PointAt(uppermost?.FindAbove<IPointerTarget>());
    }

    /// <summary>Takes the pointer from elements that aren't under it any more.</summary>
    public void Check(PointerEvent pointer)
    {
        for (int i = _hovered.Count - 1; i >= 0; i--)
        {
            Element element = _hovered[i];
            if (element.ActiveInTree && element.Contains(pointer.Position))
                continue;
            _hovered.RemoveAt(i);
            Exit(element, pointer);
        }
        if (Target is Component target && !(target is { Exists: true, Owner.ActiveInTree: true } && target.Owner.Contains(pointer.Position)))
            PointAt(null);
        ShowCursor();
    }

    /// <summary>Replaces an element that has been made anew.</summary>
    public void GoOnWithSuccessor() => PointAt(Successor.Or(Target));

    /// <summary>Takes the pointer from the element, because something is being dragged or covers it.</summary>
    public void LetGo() => PointAt(null);

    private void PointAt(IPointerTarget? target)
    {
        if (ReferenceEquals(target, Target))
            return;
        IPointerTarget? before = Target;
        Target = target;
        if (before is Component { Exists: true })
            Guard.Call(before, static b => b.PointedAt(false));
        if (target is not null)
            Guard.Call(target, static t => t.PointedAt(true));
        ShowCursor();
    }

    private void ShowCursor()
    {
        Cursor cursor = Target?.Cursor ?? Cursor.Arrow;
        if (cursor != _cursor)
            stage.Window.Cursor = _cursor = cursor;
    }

    private static void Exit(Element element, PointerEvent pointer)
    {
        if (element.Exists)
            element.Get<IPointerHover>()?.PointerExit(pointer);
    }
}
