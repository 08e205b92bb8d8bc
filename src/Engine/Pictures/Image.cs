using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Pictures;

/// <summary>How a picture is fitted into an element with other proportions.</summary>
public enum Fit
{
    /// <summary>It is stretched.</summary>
    Stretch,
    /// <summary>The whole picture is visible, and some of the element may stay empty.</summary>
    Inside,
    /// <summary>The whole element is covered, and some of the picture may be cut off.</summary>
    Cover,
}

/// <summary>Shows a sprite.</summary>
public class Image : Element, ITinted, IFilled
{
    /// <summary>An empty image, or one that shows a sprite.</summary>
    public Image(Sprite? sprite = null) => Sprite = sprite;

    /// <summary>The picture to show, or null for none.</summary>
    public Sprite? Sprite { get; set => InvalidateLayout(ref field, value); }

    /// <summary>The colour by which the picture is multiplied.</summary>
    public ColorSetting Tint { get; set => Redraw(ref field, value); } = Color.White;

    /// <summary>How it fits the element.</summary>
    public Fit Fit { get; init; } = Fit.Inside;

    /// <summary>The share of the picture that is visible, from the left, 0 to 1.</summary>
    public float Fill { get; set => Redraw(ref field, value); } = 1;

    protected override Vector2 MeasureContent(float width)
    {
        Vector2 size = Sprite?.Size ?? Vector2.Zero;
        return size.X > width && width > 0 ? size * (width / size.X) : size;
    }

    protected internal override void Draw(SKCanvas canvas)
    {
        if (Sprite is not { } sprite || Fill <= 0)
            return;
        Vector2 size = Size;
        if (Fit != Fit.Stretch && sprite.Size is { X: > 0, Y: > 0 } natural)
        {
            Vector2 scales = Size / natural;
            size = natural * (Fit == Fit.Inside ? Math.Min(scales.X, scales.Y) : Math.Max(scales.X, scales.Y));
        }
        Vector2 corner = (Size - size) / 2;
        if (Fill < 1 || Fit == Fit.Cover)
        {
            canvas.Save();
            canvas.ClipRect(new SKRect(0, 0, Width * Fill, Height));
        }
        sprite.Draw(canvas, SKRect.Create(corner.X, corner.Y, size.X, size.Y), Tint.GetColor());
        if (Fill < 1 || Fit == Fit.Cover)
            canvas.Restore();
    }
}
