using System.Numerics;

namespace Zarn.Engine;

/// <summary>Finds the sizes of elements. Only what has changed is laid out again, before the next drawing or when a size is asked for.</summary>
public partial class Element
{
    private bool _arrange = true;
    private bool _arrangeBelow = true;
    private float _measuredFor = float.NaN;
    private Vector2 _measured;
    private Vector2 _least;
    private Vector2 _most = new(float.PositiveInfinity);
    private float _grow;

    /// <summary>The smallest size that a layout group may give the element.</summary>
    public Vector2 Least { get => _least; set => InvalidateLayout(ref _least, value); }

    /// <summary>
    /// The largest size that the element gets for its content. A longer text is cut off with "…", and a <see cref="Layout.ScrollView"/>
    /// scrolls.
    /// </summary>
    public Vector2 Most { get => _most; set => InvalidateLayout(ref _most, value); }

    /// <summary>The element's share of the space left over in a <see cref="Layout.Row"/> or <see cref="Layout.Column"/>; 0 for none.</summary>
    public float Grow { get => _grow; set => InvalidateLayout(ref _grow, value); }

    /// <summary>Whether the element is placed by its anchors although its parent is a layout group.</summary>
    public bool OutOfLayout { get; init; }

    /// <summary>
    /// The size that the element wants when <paramref name="width"/> is available. Works for elements that aren't on the screen too.
    /// </summary>
    public Vector2 Measure(float width)
    {
        if (_measuredFor == width)
            return _measured;
        Vector2 wanted = new(
            _place.AnchorMin.X == _place.AnchorMax.X ? _place.Size.X : Place.Auto,
            _place.AnchorMin.Y == _place.AnchorMax.Y ? _place.Size.Y : Place.Auto);
        if (float.IsNaN(wanted.X) || float.IsNaN(wanted.Y))
        {
            Vector2 content = Vector2.Zero;
            // When measuring fails, the content counts as empty, and all other elements still get their places.
            try { content = MeasureContent(float.IsNaN(wanted.X) ? Math.Min(width, _most.X) : wanted.X); }
            catch (Exception error) { EngineLog.Exception(error); }
            wanted = new(float.IsNaN(wanted.X) ? content.X : wanted.X, float.IsNaN(wanted.Y) ? content.Y : wanted.Y);
        }
        (_measuredFor, _measured) = (width, Vector2.Max(Vector2.Min(wanted, _most), _least));
        return _measured;
    }

    /// <summary>The size that the content wants when this width is available. By default it has room for all children.</summary>
    protected virtual Vector2 MeasureContent(float width)
    {
        Vector2 reach = Vector2.Zero;
        if (_children is null)
            return reach;
        foreach (Element child in _children.Items)
        {
            if (!child._active)
                continue;
            Place place = child._place;
            Vector2 size = child.Measure(width - place.Position.X);
            Vector2 end = place.AnchorMin == Vector2.Zero ? place.Position + size * (Vector2.One - place.Pivot) : size;
            if (place.AnchorMin.X != place.AnchorMax.X)
                end.X = 0;
            if (place.AnchorMin.Y != place.AnchorMax.Y)
                end.Y = 0;
            reach = Vector2.Max(reach, end);
        }
        return reach;
    }

    /// <summary>Gives the children their sizes and, in layout groups, their places.</summary>
    protected virtual void Arrange()
    {
        foreach (Element child in Children)
            if (child._active)
                child.StandByAnchors();
    }

    /// <summary>Called when layout gave the element another size.</summary>
    protected virtual void OnResized() { }

    /// <summary>Call it when the element's wanted size or its children's places have changed.</summary>
    public void InvalidateLayout()
    {
        _measuredFor = float.NaN;
        _arrange = true;
        bool sizeMayChange = true;
        for (Element? above = Parent; above is not null; above = above.Parent)
        {
            above._arrangeBelow = true;
            if (!sizeMayChange)
                continue;
            above._arrange = true;
            // An element that fills its parent gets its size from there, so the parent needn't be laid out again, unless the parent has
            // asked this one for its size.
            bool wasAsked = !float.IsNaN(above._measuredFor);
            above._measuredFor = float.NaN;
            sizeMayChange = above.FollowsContent || (wasAsked && above.FillsParent);
        }
        Redraw();
    }

    /// <summary>For setters of properties that affect the size: sets the field, and asks for a new layout if the value is new.</summary>
    protected void InvalidateLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        InvalidateLayout();
    }

    /// <summary>For layout groups: gives a child its place in this element.</summary>
    protected static void Put(Element child, float x, float y, float width, float height)
    {
        child._laidByGroup = true;
        child._slot = new(x, y);
        child.Resize(new(width, height));
    }

    /// <summary>For layout groups: places a child by its anchors.</summary>
    protected internal void StandByAnchors()
    {
        _laidByGroup = false;
        Vector2 parent = Parent?._size ?? default;
        Vector2 size = parent * (_place.AnchorMax - _place.AnchorMin) + _place.Size;
        if (float.IsNaN(size.X) || float.IsNaN(size.Y))
        {
            Vector2 wanted = Measure(float.IsNaN(size.X) ? Math.Max(0, parent.X - Math.Abs(_place.Position.X)) : size.X);
            size = new(float.IsNaN(size.X) ? wanted.X : size.X, float.IsNaN(size.Y) ? wanted.Y : size.Y);
        }
        Resize(Vector2.Max(size, _least));
    }

    internal void Resize(Vector2 size)
    {
        if (_size == size)
            return;
        _size = size;
        _arrange = true;
        Guard.Call(this, static element => element.OnResized());
    }

    /// <summary>Lays out what has changed in this subtree.</summary>
    internal void LayOut()
    {
        if (_arrange)
        {
            _arrange = false;
            _arrangeBelow = true;
            Guard.Call(this, static element => element.Arrange());
        }
        if (!_arrangeBelow)
            return;
        _arrangeBelow = false;
        if (_children is null)
            return;
        for (int i = 0; i < _children.Count; i++)
        {
            Element child = _children[i];
            if (child._active && (child._arrange || child._arrangeBelow))
                child.LayOut();
        }
    }

    internal bool NeedsLayout => _arrange || _arrangeBelow;

    private bool FillsParent => _place.AnchorMin != _place.AnchorMax;

    private bool FollowsContent
    {
        get
        {
            bool widthGiven = !float.IsNaN(_place.Size.X) && (!_laidByGroup || _place.AnchorMin.X == _place.AnchorMax.X);
            bool heightGiven = !float.IsNaN(_place.Size.Y) && (!_laidByGroup || _place.AnchorMin.Y == _place.AnchorMax.Y);
            return !widthGiven || !heightGiven;
        }
    }
}
