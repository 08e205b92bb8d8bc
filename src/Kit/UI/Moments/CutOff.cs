using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>A figure that fades out at the bottom. Its cut edge thus stays invisible when it moves away from the thing in front of it.</summary>
internal sealed record CutOff(Artwork Figure) : Artwork
{
    private const float FadesFrom = 0.9f;

    public override SKSize Box => Figure.Box;

    public override float Overhang => Figure.Overhang;

    public override void Draw(SKCanvas canvas)
    {
        SKRect foot = new(-Overhang, FadesFrom * Box.Height, Box.Width + Overhang, Box.Height);
        int saved = canvas.SaveLayer();
        Figure.Draw(canvas);
        using SKShader fading = Shade.Down(foot.Top, foot.Bottom, (0, Color.White), (1, Sketch.White(0)));
        using SKPaint mask = new() { Shader = fading, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(foot, mask);
        canvas.RestoreToCount(saved);
    }
}
