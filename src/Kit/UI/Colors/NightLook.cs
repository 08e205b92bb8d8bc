using SkiaSharp;
using Zarn.Engine;

namespace Zarn.UI.Colors;

/// <summary>Keeps everything on it in the dark look, whatever the player has chosen: it lies on a picture of the night.</summary>
public class NightLook : Element
{
    /// <summary>As large as what it lies on.</summary>
    public NightLook() => Place = Place.Fill();

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas) => ColorPaletteRuntime.IsNight = true;

    /// <inheritdoc/>
    protected override void DrawOver(SKCanvas canvas) => ColorPaletteRuntime.IsNight = false;
}
