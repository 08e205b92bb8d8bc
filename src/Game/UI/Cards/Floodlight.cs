/*
 * Paints a floodlight around the origin and lets Turn move it to its point and angle. Draw puts
 * the beam down first so that the lamps lie over it; the two halves can also be called apart, and
 * each restores the canvas itself.
 */
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>Nine lamps in a square and the beam that they throw, turned to where they shine.</summary>
internal sealed class Floodlight(SKPoint at, float degrees, float strength)
{
    private const float BeamLength = 800, LampDistance = 26;

    /// <summary>
    /// The beam widens from 88 to 500 and the core from 48.4 to 200. Both end at 800, which must
    /// match BeamLength so that the light has faded out where the shapes stop.
    /// </summary>
    private static readonly SKPath _beam = Sketch.Path("M44 0L250 800H-250L-44 0Z");
    private static readonly SKPath _core = Sketch.Path("M24.2 0L100 800H-100L-24.2 0Z");
    private static readonly SKRect _halo = new(-117, -148.2f, 117, 148.2f);
    private static readonly SKShader _glow = Shade.Round(_halo, new(0.5f, 0.5f), 0.5f, (0, Sketch.White(0.95f)), (0.3f, Sketch.White(0.4f)), (1, Sketch.White(0)));

    private readonly SKShader _light = Shade.Down(0, BeamLength, (0, Sketch.White(strength)), (1, Sketch.White(0)));

    public void Draw(SKCanvas canvas)
    {
        DrawBeam(canvas);
        DrawLamps(canvas);
    }

    public void DrawBeam(SKCanvas canvas)
    {
        int saved = Turn(canvas);
        canvas.Fill(_beam, _light);
        // The same light once more over the middle, which makes the core brighter than the sides.
        canvas.Fill(_core, _light);
        canvas.RestoreToCount(saved);
    }

    public void DrawLamps(SKCanvas canvas)
    {
        int saved = Turn(canvas);
        canvas.Fill(_halo, _glow);
        for (int column = -1; column <= 1; column++)
            for (int row = -1; row <= 1; row++)
                canvas.DrawCircle(column * LampDistance, row * LampDistance, 9, Brush.Fill(Color.White));
        canvas.RestoreToCount(saved);
    }

    /// <summary>
    /// Moves before it rotates, so the light turns round its own middle and not round the canvas's
    /// origin. The caller must pass the result to RestoreToCount.
    /// </summary>
    private int Turn(SKCanvas canvas)
    {
        int saved = canvas.Save();
        canvas.Translate(at);
        canvas.RotateDegrees(degrees);
        return saved;
    }
}
