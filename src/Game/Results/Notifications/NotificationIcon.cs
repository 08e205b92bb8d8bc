/*
 * Draws a filled circle and puts one picture in its middle, either a Material icon or a light
 * plate with a level's number. The public constructor and OfLevel both end in the private
 * constructor, which sets the size.
 */
using Material.Icons;
using SkiaSharp;

namespace Zarn.Results.Notifications;

/// <summary>The picture of a notice, in a circle.</summary>
public sealed class NotificationIcon : Element
{
    /// <summary>
    /// The list of notices also sizes the holder of the picture by this, so both change together.
    /// </summary>
    internal const float Diameter = 96;

    private const float IconSize = 56;

    public NotificationIcon(MaterialIconKind icon) : this(new Icon(icon, Palette.TextDiamond1, IconSize) { Place = Place.Centre(IconSize, IconSize) })
    {
    }

    private NotificationIcon(Element content)
    {
        Place = Place.At(0, 0, Diameter, Diameter);
        Children = [content];
    }

    /// <summary>A picture with the number of a level.</summary>
    public static NotificationIcon OfLevel(uint level) => new(new Box(Palette.Light, radius: 8)
    {
        Place = Place.Centre(68, 44),
        Children = [new Label($"{level}", TextStyle.Number, Palette.OnLight) { Place = Place.Fill(), Align = Align.Centre }],
    });

    /// <summary>
    /// The radius comes from the width alone: 96 wide gives 48 around the centre.
    /// </summary>
    protected override void Draw(SKCanvas canvas) => canvas.DrawCircle(Width / 2, Height / 2, Width / 2, Brush.Fill(Palette.Default_3));
}
