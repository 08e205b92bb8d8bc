using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Foundation;

/// <summary>
/// The light over the screens of the main menu, on their ground. It is kept as an image: so large a gradient takes longer to draw than all
/// that lies on it.
/// </summary>
public sealed class TopGlow : Art
{
    private const float AboveTop = 80, RadiusX = 900, RadiusY = 620;

    /// <summary>At the top of the screen, to be the first of its children.</summary>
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
