using System.Numerics;

namespace Zarn.Engine;

/// <summary>The element's place and size, and conversions between its points and those of others.</summary>
public partial class Element
{
    private Place _place = Place.Natural;
    private Vector2 _size;
    private Vector2 _slot;
    private bool _laidByGroup;
    private float _rotation;
    private Vector2 _scale = Vector2.One;

    /// <summary>
    /// Anchors, pivot, position and size together. In a layout group only the size counts, and the position is added to the place that
    /// the group gives.
    /// </summary>
    public Place Place
    {
        get => _place;
        set
        {
            if (_place == value)
                return;
            bool sizeChanged = !SameSize(_place, value);
            _place = value;
            if (sizeChanged)
                InvalidateLayout();
            else
                Redraw();
        }
    }

    /// <summary>The upper left anchor, as a share of the parent's size from 0 to 1.</summary>
    public Vector2 AnchorMin { get => _place.AnchorMin; set => Place = _place with { AnchorMin = value }; }

    /// <summary>The lower right anchor, as a share of the parent's size from 0 to 1.</summary>
    public Vector2 AnchorMax { get => _place.AnchorMax; set => Place = _place with { AnchorMax = value }; }

    /// <summary>The point of the element that is placed at the position, and around which it turns and grows.</summary>
    public Vector2 Pivot { get => _place.Pivot; set => Place = _place with { Pivot = value }; }

    /// <summary>Distance of the pivot from the anchors. y points down.</summary>
    public Vector2 Position { get => _place.Position; set => Place = _place with { Position = value }; }

    /// <summary>The size as last laid out.</summary>
    public Vector2 Size => _size;

    /// <summary>Width as last laid out. Setting it keeps the anchors.</summary>
    public float Width
    {
        get => _size.X;
        set => Place = _place with { Size = new(value - Span.X, _place.Size.Y) };
    }

    /// <summary>Height as last laid out. Setting it keeps the anchors.</summary>
    public float Height
    {
        get => _size.Y;
        set => Place = _place with { Size = new(_place.Size.X, value - Span.Y) };
    }

    /// <summary>In degrees, clockwise.</summary>
    public float Rotation { get => _rotation; set => Redraw(ref _rotation, value); }

    /// <summary>1 is the size from the layout; negative values mirror the element.</summary>
    public Vector2 Scale { get => _scale; set => Redraw(ref _scale, value); }

    /// <summary>Converts a point of this element to canvas units.</summary>
    public Vector2 ToCanvas(Vector2 local) => Vector2.Transform(local, CanvasMatrix);

    /// <summary>Converts a point of the canvas to this element's units.</summary>
    public Vector2 FromCanvas(Vector2 point) =>
        Matrix3x2.Invert(CanvasMatrix, out Matrix3x2 inverse) ? Vector2.Transform(point, inverse) : new(float.NaN);

    /// <summary>The element's area on the canvas: the smallest upright rectangle around its corners.</summary>
    public Area CanvasArea => AreaIn(null);

    /// <summary>The element's area in another element's units.</summary>
    public Area AreaIn(Element? other)
    {
        Matrix3x2 matrix = CanvasMatrix;
        if (other is not null && Matrix3x2.Invert(other.CanvasMatrix, out Matrix3x2 inverse))
            matrix *= inverse;
        return Area.Around(Vector2.Transform(Vector2.Zero, matrix), Vector2.Transform(new(_size.X, 0), matrix),
            Vector2.Transform(_size, matrix), Vector2.Transform(new(0, _size.Y), matrix));
    }

    /// <summary>Whether a point of the canvas lies in the element.</summary>
    public bool Contains(Vector2 canvasPoint)
    {
        Vector2 local = FromCanvas(canvasPoint);
        return local.X >= 0 && local.Y >= 0 && local.X < _size.X && local.Y < _size.Y;
    }

    /// <summary>How many of the element's four corners can be seen: they lie on the canvas, and no mask cuts them off.</summary>
    public int CountCornersVisible()
    {
        if (!ActiveInTree || Opacity <= 0)
            return 0;
        Area seen = Stage.Current.Root.CanvasArea;
        bool lifted = Layer is not null;
        for (Element? above = Parent; above is not null; above = above.Parent)
        {
            if (above.Opacity <= 0)
                return 0;
            if (!lifted && above.Mask.Cuts)
                seen = seen.Cut(above.CanvasArea);
            lifted |= above.Layer is not null;
        }
        Matrix3x2 matrix = CanvasMatrix;
        ReadOnlySpan<Vector2> corners = [Vector2.Zero, new(_size.X, 0), _size, new(0, _size.Y)];
        int count = 0;
        foreach (Vector2 corner in corners)
            if (seen.Touches(Vector2.Transform(corner, matrix)))
                count++;
        return count;
    }

    /// <summary>Moves the element just so far that it lies inside the canvas.</summary>
    public void KeepInsideCanvas(float margin = 0)
    {
        Area area = CanvasArea;
        Vector2 canvas = Stage.Current.Canvas;
        Vector2 shift = new(
            area.Left < margin ? margin - area.Left : Math.Min(0, canvas.X - margin - area.Right),
            area.Top < margin ? margin - area.Top : Math.Min(0, canvas.Y - margin - area.Bottom));
        if (shift == Vector2.Zero || Parent is null)
            return;
        Position += Parent.FromCanvas(Parent.ToCanvas(Vector2.Zero) + shift);
    }

    internal Matrix3x2 ParentMatrix
    {
        get
        {
            Vector2 pivot = _size * _place.Pivot, at = PivotInParent;
            if (_rotation == 0 && _scale == Vector2.One)
                return Matrix3x2.CreateTranslation(at - pivot);
            return Matrix3x2.CreateTranslation(-pivot) * Matrix3x2.CreateScale(_scale)
                * Matrix3x2.CreateRotation(_rotation * MathF.PI / 180) * Matrix3x2.CreateTranslation(at);
        }
    }

    internal Matrix3x2 CanvasMatrix
    {
        get
        {
            Matrix3x2 matrix = ParentMatrix;
            for (Element? above = Holder; above is not null; above = above.Holder)
                matrix *= above.ParentMatrix;
            return matrix;
        }
    }

    internal bool IsUpright => _rotation == 0 && _scale == Vector2.One;

    internal Vector2 Corner => PivotInParent - _size * _place.Pivot;

    private Vector2 PivotInParent => _laidByGroup
        ? _slot + _size * _place.Pivot + _place.Position
        : (Holder?._size ?? default) * Vector2.Lerp(_place.AnchorMin, _place.AnchorMax, _place.Pivot) + _place.Position;

    private Vector2 Span => _laidByGroup ? default : (Parent?._size ?? default) * (_place.AnchorMax - _place.AnchorMin);

    private static bool SameSize(in Place a, in Place b) =>
        a.AnchorMin == b.AnchorMin && a.AnchorMax == b.AnchorMax && a.Size.X.Equals(b.Size.X) && a.Size.Y.Equals(b.Size.Y);
}
