using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Foundation;

/// <summary>
/// The light at the top of the main menu's screens. It is kept as an image, because drawing such a large gradient takes longer than everything
/// else on the screen.
/// </summary>
public sealed class TopGlow : Art
{
    private const float AboveTop = 80, RadiusX = 900, RadiusY = 620;

    /// <summary>Add it as the first child of a screen.</summary>
    public TopGlow() => Place = Place.Top(height: RadiusY - AboveTop);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ColorPalettes.OnSwitchColorPalette += Paint;
        Paint();
    }

    protected override void OnDisabled()
    {
        ColorPalettes.OnSwitchColorPalette -= Paint;
        base.OnDisabled();
    }

    protected override void OnResized()
    {
        Paint();
        base.OnResized();
    }

    private void Paint()
    {
        if (Width > 0)
            Artwork = new Light(new SKSize(Width, Height), Palette.BackGround.GetColor(), Palette.Sky.GetColor());
    }

    private sealed record Light(SKSize Size, Color Ground, Color Sky) : Artwork
    {
        public override SKSize Box => Size;

        public override void Draw(SKCanvas canvas)
        {
            canvas.Clear(Ground);
            canvas.Translate(Size.Width / 2, -AboveTop);
            canvas.Scale(RadiusX, RadiusY);
            using SKShader light = SKShader.CreateRadialGradient(default, 1, [Sky, Sky.Fade(0)], SKShaderTileMode.Clamp);
            canvas.DrawCircle(0, 0, 1, Brush.Fill(light));
        }
    }
}
