using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Foundation;

/// <summary>The layout of a scene with a picture and texts. The texts stand below the picture, or in a wide window in the half beside it.</summary>
/// <param name="Window">The window's width, in canvas units.</param>
public readonly record struct Halves(float Window)
{
    /// <summary>The width of the texts.</summary>
    public const float TextWidth = 1000;

    /// <summary>The width of a half from which on pictures have their full size.</summary>
    private const float Usual = 1706;

    /// <summary>Whether picture and texts stand side by side.</summary>
    public bool AreTwo => new Columns(Window).AreTwo;

    /// <summary>The middle of the picture.</summary>
    public float PictureMiddle => AreTwo ? Window / 4 : Window / 2;

    /// <summary>The right end of the picture. Beside texts it fades out from the middle of the window to here.</summary>
    public float PictureEnd => AreTwo ? 0.75f * Window - TextWidth / 2 : Window;

    /// <summary>The scale of pictures, which is below 1 if the half is too narrow.</summary>
    public float Room => AreTwo ? Math.Min(1, Window / 2 / Usual) : 1;

    /// <summary>Fades a picture into the dark ground of the texts beside it.</summary>
    public void FadeOut(SKCanvas canvas, float height)
    {
        SKRect place = new(Window / 2, 0, PictureEnd, height);
        using SKShader ink = Shade.Across(place, new(0, 0), new(1, 0), (0, Sketch.Ink(0)), (1, Sketch.Ink(1)));
        canvas.Fill(place, ink);
    }
}
