using Material.Icons;
using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>An icon of the icon font.</summary>
public class Icon : Element, ITinted
{
    /// <summary>The width and height when none is given.</summary>
    public const float UsualSize = 48;

    /// <summary>An icon of this width and height.</summary>
    public Icon(MaterialIconKind kind, ColorSetting color, float size = UsualSize)
    {
        (Kind, Color) = (kind, color);
        Place = Place.At(0, 0, size, size);
    }

    /// <summary>The icon.</summary>
    public MaterialIconKind Kind { get; set => Redraw(ref field, value); }

    /// <summary>Its colour.</summary>
    public ColorSetting Color { get; set => Redraw(ref field, value); }

    ColorSetting ITinted.Tint { get => Color; set => Color = value; }

    protected internal override void Draw(SKCanvas canvas)
    {
        float side = Math.Min(Width, Height);
        canvas.Translate((Width - side) / 2, (Height - side) / 2);
        canvas.Scale(side / IconShapes.Field);
        canvas.DrawPath(IconShapes.Of(Kind), Brush.Fill(Color));
    }
}
