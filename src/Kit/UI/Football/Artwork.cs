using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>
/// A drawing together with everything that it shows, such as one athlete's card. Drawings with equal contents are equal, so each is drawn
/// once for each size and then reused, because light and blur take a while.
/// </summary>
public abstract record Artwork
{
    /// <summary>The size of the drawing, in its own units.</summary>
    public abstract SKSize Box { get; }

    /// <summary>How far it reaches beyond this size, in the same units.</summary>
    public virtual float Overhang => 0;

    /// <summary>Draws it in its own units. Called on any thread, so it may only use data that never changes.</summary>
    public abstract void Draw(SKCanvas canvas);

    /// <summary>Draws it into another drawing, in this width.</summary>
    public void DrawAt(SKCanvas canvas, float x, float y, float width)
    {
        int saved = canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(width / Box.Width);
        Draw(canvas);
        canvas.RestoreToCount(saved);
    }
}
