using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>The lamps round the bowl of the loading picture. They come on from left to right as loading goes on.</summary>
public sealed class BowlLamps : Element, IFilled
{
    private const int Rings = 5, LampsInRing = 77;
    private const float MiddleY = 1150, FirstRing = 600, RingDistance = 60, Flatness = 0.46f;

    // Lamps below this line are hidden by the wall of the stand.
    private const float WallY = 1104;

    /// <summary>Over the scenery, all lamps off.</summary>
    public BowlLamps() => Place = Place.Fill();

    /// <summary>How much is loaded, from 0 to 1.</summary>
    public float Fill { get; set => Redraw(ref field, value); }

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas)
    {
        for (int ring = 0; ring < Rings; ring++)
        {
            float across = FirstRing + ring * RingDistance, radius = 8.5f - 1.275f * ring;
            SKPaint paint = Brush.Fill(Palette.Chalk.Fade(0.9f - 0.2f * ring));
            for (int lamp = 0; lamp < LampsInRing; lamp++)
            {
                float share = (lamp + ring % 2 * 0.5f) / (LampsInRing - 1);
                if (share >= Fill) break;
                (float sin, float cos) = MathF.SinCos(MathF.PI * (1 - share));
                float y = MiddleY - across * Flatness * sin;
                if (y < WallY) canvas.DrawCircle(Width / 2 + across * cos, y, radius, paint);
            }
        }
    }
}
