/*
 * Draws a button as a rounded field of one colour, and adds a ring around it while it is the
 * chosen one.
 */
using SkiaSharp;

namespace Zarn.UI.Tabs;

/// <summary>A colour to choose among others. Put those of a row into a <see cref="NavBar"/>.</summary>
public sealed class ColorField : NavbarButtonWrapper
{
    public const float FieldHeight = 104;

    private const float RingWidth = 6, RingGap = 6;

    private readonly Color _color;

    public ColorField(Color color, int menuIndex) : base(menuIndex)
    {
        _color = color;
        Height = FieldHeight;
        // The ring lies outside the field's bounds, and its outer edge is 6 + 6 = 12 away, so this
        // must change along with the ring.
        Overhang = RingGap + RingWidth;
    }

    protected override bool IsPicture => true;

    protected override void DrawGround(SKCanvas canvas)
    {
        canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(_color));
        if (!IsActive)
            return;
        // A stroke is centred on its path. At a distance of 6 + 3 = 9 it covers 6 to 12 outside
        // the field, and the equally enlarged radius keeps the gap even around the corners.
        const float distance = RingGap + RingWidth / 2, radius = Panel.Radius + distance;
        canvas.DrawRoundRect(-distance, -distance, Width + 2 * distance, Height + 2 * distance, radius, radius, Brush.Stroke(Palette.Light, RingWidth));
    }
}
