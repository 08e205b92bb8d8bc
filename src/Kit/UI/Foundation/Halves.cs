using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Foundation;

/// <summary>How a scene stands in a window that has a picture and something to read: below the picture, and in a wide window in the half beside it.</summary>
/// <param name="Window">Width of the window, in canvas units.</param>
internal readonly record struct Halves(float Window)
{
    /// <summary>Width of what one reads.</summary>
    public const float TextWidth = 1000;

    /// <summary>In narrower halves pictures are smaller.</summary>
    private const float Usual = 1706;

    /// <summary>Whether both have a half of the window.</summary>
    public bool AreTwo => new Columns(Window).AreTwo;

    /// <summary>What the picture stands round.</summary>
    public float PictureMiddle => AreTwo ? Window / 4 : Window / 2;

    /// <summary>Where the picture ends. Beside texts it has faded there, from the middle of the window on.</summary>
    public float PictureEnd => AreTwo ? 0.75f * Window - TextWidth / 2 : Window;

    /// <summary>How large pictures are for want of room, from 0 to 1.</summary>
    public float Room => AreTwo ? Math.Min(1, Window / 2 / Usual) : 1;

    /// <summary>Lets a picture beside texts pass into the ink on which they stand.</summary>
    public void FadeOut(SKCanvas canvas, float height)
    {
        SKRect place = new(Window / 2, 0, PictureEnd, height);
        using SKShader ink = Shade.Across(place, new(0, 0), new(1, 0), (0, Sketch.Ink(0)), (1, Sketch.Ink(1)));
        canvas.Fill(place, ink);
    }
}
