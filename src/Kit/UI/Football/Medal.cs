using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>What a medal is made of, the lowest first; the number is that of its strokes.</summary>
public enum MedalMetal
{
    /// <summary>The first target.</summary>
    Bronze = 1,
    /// <summary>The second.</summary>
    Silver,
    /// <summary>The highest.</summary>
    Gold,
}

/// <summary>A medal with sixteen scallops: 64 in rows, 112 on the page of an event, 320 when it is won.</summary>
public sealed class Medal : Art
{
    /// <summary>A reached one, or just its outline.</summary>
    public Medal(MedalMetal metal, float size, bool isReached = true)
    {
        (Metal, IsReached) = (metal, isReached);
        Place = Place.At(0, 0, size, size);
        Artwork = new MedalDrawing(metal);
    }

    /// <summary>What it is made of.</summary>
    public MedalMetal Metal { get; }

    /// <summary>Whether it hangs before something that its shadow falls on.</summary>
    public bool ThrowsShadow { init => Artwork = new MedalDrawing(Metal) { ThrowsShadow = value }; }

    /// <summary>Whether it is more than an outline.</summary>
    public bool IsReached { get; set => Redraw(ref field, value); }

    protected override void Draw(SKCanvas canvas)
    {
        if (IsReached)
            base.Draw(canvas);
        else
            DrawOpen(canvas, Metal, Width / 2, Height / 2, Width / 2);
    }

    /// <summary>The outline of one that isn't reached yet, round a point. It follows the theme.</summary>
    private static void DrawOpen(SKCanvas canvas, MedalMetal metal, float x, float y, float radius)
    {
        int saved = canvas.Save();
        canvas.Translate(x - radius, y - radius);
        canvas.Scale(2 * radius / MedalDrawing.Size);
        canvas.DrawPath(MedalDrawing.Scallops, Brush.Fill(Palette.Default_1));
        canvas.RoundLine(MedalDrawing.Scallops, Palette.Default_5.GetColor(), 4.14f);
        MedalDrawing.DrawMarks(canvas, metal, Palette.TextDiamond4);
        canvas.RestoreToCount(saved);
    }
}
