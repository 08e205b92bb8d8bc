using SkiaSharp;

namespace Zarn.UI.Colors;

/// <summary>Keeps its children in the dark look, whatever look the player has chosen, because they stand on a picture of the night.</summary>
public class NightLook : Element
{
    public NightLook() => Place = Place.Fill();

    /// <summary>Whether there is a picture of the night. Without one the children have the player's look.</summary>
    private protected bool IsNight { get; set => Redraw(ref field, value); } = true;

    /// <summary>The colour that an element would have, for parts of it that are drawn elsewhere, outside its <see cref="NightLook"/>.</summary>
    public static Color ColorOn(Element element, ColorSetting color)
    {
        ColorPaletteRuntime.IsNight = element.FindAbove<NightLook>() is { IsNight: true };
        Color seen = color.GetColor();
        ColorPaletteRuntime.IsNight = false;
        return seen;
    }

    protected override void Draw(SKCanvas canvas) => ColorPaletteRuntime.IsNight = IsNight;

    protected override void DrawOver(SKCanvas canvas) => ColorPaletteRuntime.IsNight = false;
}
