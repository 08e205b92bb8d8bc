using SkiaSharp;

namespace Zarn.UI.Colors;

/// <summary>Keeps everything on it in the dark look, whatever the player has chosen: it lies on a picture of the night.</summary>
public class NightLook : Element
{
    /// <summary>As large as what it lies on.</summary>
    public NightLook() => Place = Place.Fill();

    /// <summary>Whether there is a picture of the night. Without one the look is the player's.</summary>
    private protected bool IsNight { get; set => Redraw(ref field, value); } = true;

    /// <summary>A colour as an element has it, for what is drawn of it outside its place among the others.</summary>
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
