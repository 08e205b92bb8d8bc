using SkiaSharp;

namespace Zarn.UI.Stadium;

/// <summary>The rings of lamps around the stadium, seen from the field.</summary>
/// <param name="Rings">The number of rings, the nearest first.</param>
/// <param name="LampsInRing">The number of visible lamps in a ring.</param>
/// <param name="MiddleY">The height of the rings' middle.</param>
/// <param name="FirstRing">The radius of the nearest ring.</param>
/// <param name="RingDistance">By how much the radius grows from ring to ring.</param>
/// <param name="Flatness">The height of a ring as a share of its width.</param>
/// <param name="LampRadius">The radius of a lamp in the nearest ring. Lamps further away are smaller.</param>
public sealed record Bowl(int Rings, int LampsInRing, float MiddleY, float FirstRing, float RingDistance, float Flatness, float LampRadius)
{
    private const float Unlit = 0.12f;

    /// <summary>Behind the loading screen.</summary>
    public static Bowl Loading { get; } = new(5, 85, 1150, 528, 64, 0.86f, 8.5f) { WallY = 1104, ShowsUnlit = true };

    /// <summary>Around a pack or a card.</summary>
    public static Bowl Stage { get; } = new(4, 97, 960, 590, 46, 1.02f, 7) { ShowsUnlit = true };

    /// <summary>Around a prize.</summary>
    public static Bowl Reward { get; } = new(4, 81, 970, 390, 44, 1.02f, 7) { ShowsUnlit = true };

    /// <summary>Behind the athlete of the chosen team.</summary>
    public static Bowl Entrance { get; } = new(3, 65, 800, 430, 50, 0.62f, 5.5f);

    /// <summary>On both sides of the banner under the roof.</summary>
    public static Bowl Roof { get; } = new(3, 65, 760, 500, 48, 0.9f, 5.5f);

    /// <summary>Behind the scoreboard.</summary>
    public static Bowl Board { get; } = new(4, 97, 1010, 640, 60, 0.98f, 7);

    /// <summary>Around a text over a game.</summary>
    public static Bowl Word { get; } = new(3, 65, 352, 475, 42, 0.6f, 5.5f) { ShowsUnlit = true };

    /// <summary>Behind cards that have scored.</summary>
    public static Bowl Touchdown { get; } = new(4, 85, 1070, 550, 74, 0.56f, 7);

    /// <summary>Around the medal of a result.</summary>
    public static Bowl Medal { get; } = new(4, 57, 472, 330, 50, 0.81f, 6);

    /// <summary>Around the player's avatar.</summary>
    public static Bowl Avatar { get; } = new(4, 57, 470, 400, 50, 0.78f, 6);

    /// <summary>Lamps below this line are hidden by the wall of the stand.</summary>
    public float WallY { get; init; } = float.PositiveInfinity;

    /// <summary>Whether lamps that are off can be seen.</summary>
    public bool ShowsUnlit { get; init; }

    /// <summary>The rings for a scene that fills a wide window: twice as wide, and as high.</summary>
    internal Bowl InWideWindow() => this with { FirstRing = 2 * FirstRing, RingDistance = 2 * RingDistance, Flatness = Flatness / 2, LampsInRing = (int)(1.6f * LampsInRing) };

    /// <summary>The area with the lamps that are on, if this share of them is, from the left.</summary>
    internal SKPath ShareFromLeft(float middleX, float lit)
    {
        float outside = 2 * (FirstRing + Rings * RingDistance);
        (float sin, float cos) = MathF.SinCos(MathF.PI * (1 - lit));
        using SKPathBuilder shape = new();
        shape.AddPoly([new(middleX, MiddleY), new(middleX - outside, MiddleY), new(middleX - outside, MiddleY - outside),
            new(middleX + outside * Math.Max(cos, -1), MiddleY - outside), new(middleX + outside * cos, MiddleY - outside * Flatness * sin)], close: true);
        return shape.Detach();
    }

    /// <summary>Draws the lamps, lit from the left up to a share. The others are faint, or have a colour of their own.</summary>
    internal void Draw(SKCanvas canvas, float middleX, float lit, Color? unlit = null, float strength = 1, float? run = null)
    {
        for (int ring = 0; ring < Rings; ring++)
        {
            float across = FirstRing + ring * RingDistance, radius = LampRadius * (1 - 0.15f * ring);
            float brightness = strength * (0.9f - 0.2f * ring);
            Color on = Palette.Chalk.Fade(brightness), off = (unlit ?? Palette.Chalk.Fade(Unlit)).Fade(strength);
            for (int lamp = 0; lamp < LampsInRing; lamp++)
            {
                float share = (lamp + ring % 2 * 0.5f) / (LampsInRing - 1);
                bool isLit = share < lit || lit >= 1;
                if (!isLit && !ShowsUnlit)
                    break;
                (float sin, float cos) = MathF.SinCos(MathF.PI * (1 - share));
                float y = MiddleY - across * Flatness * sin;
                if (y >= WallY)
                    continue;
                Color color = !isLit ? off : run is { } way ? Palette.Chalk.Fade(brightness * WaveAt(share, way)) : on;
                canvas.DrawCircle(middleX + across * cos, y, radius, Brush.Fill(color));
            }
        }
    }

    /// <summary>The brightness of a lamp in waves of light that run to the right. A wave is brightest at its front.</summary>
    private static float WaveAt(float share, float run)
    {
        const float waves = 3, least = 0.25f;
        float behind = waves * run - waves * share;
        behind -= MathF.Floor(behind);
        return least + (1 - least) * (1 - behind) * (1 - behind);
    }
}
