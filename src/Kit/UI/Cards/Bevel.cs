using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The slanting sides of a frame: bright where they face the light at the upper left, dark where they turn away.</summary>
internal sealed class Bevel
{
    /// <summary>Unit vector towards the light.</summary>
    private static readonly SKPoint _towardsLight = new(-2 / MathF.Sqrt(13), -3 / MathF.Sqrt(13));

    private readonly List<(SKPath Side, Color Color)> _sides = [];

    /// <summary>Makes the sides between two outlines, which have equally many corners in clockwise order.</summary>
    public Bevel(SKPoint[] outer, SKPoint[] inner, float brightest, float darkest)
    {
        for (int i = 0; i < outer.Length; i++)
        {
            int next = (i + 1) % outer.Length;
            SKPoint along = outer[next] - outer[i];
            float facing = (along.Y * _towardsLight.X - along.X * _towardsLight.Y) / along.Length;
            _sides.Add((Sketch.Polygon(outer[i], outer[next], inner[next], inner[i]), facing > 0 ? Sketch.White(facing * brightest) : Sketch.Ink(-facing * darkest)));
        }
    }

    public void Draw(SKCanvas canvas)
    {
        foreach ((SKPath side, Color color) in _sides)
            canvas.Fill(side, color);
    }
}
