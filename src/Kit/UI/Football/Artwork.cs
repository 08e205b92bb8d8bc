using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>
/// A drawing and everything that it shows, such as one athlete's card. Two with equal contents are the same drawing: it is
/// drawn once for each size and then reused, because light and blur take a while.
/// </summary>
public abstract record Artwork
{
    /// <summary>The field that it is drawn in, in units of its own.</summary>
    public abstract SKSize Box { get; }

    /// <summary>How far it reaches beyond its box, in the same units.</summary>
    public virtual float Overhang => 0;

    /// <summary>Draws it, in its own units. Called on any thread, so it may use nothing that changes.</summary>
    public abstract void Draw(SKCanvas canvas);

    /// <summary>Draws it into another drawing, as wide as told.</summary>
    public void DrawAt(SKCanvas canvas, float x, float y, float width)
    {
        int saved = canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(width / Box.Width);
        Draw(canvas);
        canvas.RestoreToCount(saved);
    }
}
