using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>The metals of medals, the lowest first. The number is that of the strokes on the medal.</summary>
public enum MedalMetal
{
    /// <summary>The first target.</summary>
    Bronze = 1,
    /// <summary>The second.</summary>
    Silver,
    /// <summary>The highest.</summary>
    Gold,
}

/// <summary>A medal with sixteen scallops. Its size is 64 in rows, 112 on the page of an event, and 320 when it is won.</summary>
public sealed class Medal : Art
{
    /// <summary>Shows a medal that was reached, or only its outline.</summary>
    public Medal(MedalMetal metal, float size, bool isReached = true)
    {
        (Metal, IsReached) = (metal, isReached);
        Place = Place.At(0, 0, size, size);
        Artwork = new MedalDrawing(metal);
    }

    public MedalMetal Metal { get; }

    /// <summary>Whether it throws a shadow on the things behind it.</summary>
    public bool ThrowsShadow { init => Artwork = new MedalDrawing(Metal) { ThrowsShadow = value }; }

    /// <summary>Whether the medal was reached. If not, only its outline is drawn.</summary>
    public bool IsReached { get; set => Redraw(ref field, value); }

    protected override void Draw(SKCanvas canvas)
    {
        if (IsReached)
            base.Draw(canvas);
        else
            DrawOpen(canvas, Metal, Width / 2, Height / 2, Width / 2);
    }

    /// <summary>Draws the outline of a medal that isn't reached yet, around a point. Its colour follows the theme.</summary>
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
