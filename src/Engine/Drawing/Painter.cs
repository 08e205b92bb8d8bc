using System.Numerics;
using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>Draws the tree: later siblings over earlier ones, and lifted subtrees over all others, by their number.</summary>
internal sealed class Painter : IDisposable
{
    private readonly LiftedOut<(Element Element, Matrix3x2 Above, float Opacity)> _lifted = new();
    private readonly SKPaint _veil = new();
    private readonly SKRoundRect _round = new();
    private readonly Dictionary<int, SKColorFilter> _lights = [];

    /// <summary>How many elements were drawn for the last picture.</summary>
    public int Visited { get; private set; }

    public void Paint(SKCanvas canvas, Element root, in Matrix3x2 canvasToPixels)
    {
        Visited = 0;
        Subtree(canvas, root, canvasToPixels, 1, lifted: false);
        Lift(canvas, from: 0);
    }

    /// <summary>Draws the subtrees that were lifted since <paramref name="from"/>, the lowest number first.</summary>
    private void Lift(SKCanvas canvas, int from)
    {
        while (_lifted.TryTakeLowest(from, out (Element Element, Matrix3x2 Above, float Opacity) next))
            Subtree(canvas, next.Element, next.Above, next.Opacity, lifted: true);
    }

    public void Dispose()
    {
        _veil.Dispose();
        _round.Dispose();
        foreach (SKColorFilter light in _lights.Values)
            light.Dispose();
    }

    private void Subtree(SKCanvas canvas, Element element, in Matrix3x2 above, float opacityAbove, bool lifted)
    {
        if (!element.ActiveInTree || element.Opacity <= 0)
            return;
        if (element.Layer is { } order && !lifted)
        {
            _lifted.Add(order, (element, above, opacityAbove));
            return;
        }
        Visited++;
        int liftedBefore = _lifted.Count;
        Matrix3x2 matrix = element.ParentMatrix * above;
        // The matrix is set for each element, so only masks and layers have to be undone.
        canvas.SetMatrix(ToSkia(matrix));
        int saved = -1;
        float own = element.Opacity * element.StateOpacity;
        float opacity = lifted ? own * opacityAbove : own;
        if (opacity < 1 || element.Brightness != 1)
        {
            SetVeil(element, opacity);
            if (IsDrawnThroughVeil(canvas, element))
                return;
            saved = BeginLayer(canvas, element);
        }
        if (element.Mask.Cuts)
        {
            int before = Clip(canvas, element);
            if (saved < 0)
                saved = before;
        }
        DrawItself(canvas, element, above: false);
        if (element.HasChildren)
            Children(canvas, element, matrix, opacityAbove * own);
        canvas.SetMatrix(ToSkia(matrix));
        DrawItself(canvas, element, above: true);
        if (element.KeepsLayers)
            Lift(canvas, liftedBefore);
        if (saved >= 0)
            canvas.RestoreToCount(saved);
    }

    private void SetVeil(Element element, float opacity)
    {
        _veil.Color = new SKColor(255, 255, 255, (byte)MathF.Round(Math.Clamp(opacity, 0, 1) * 255));
        _veil.ColorFilter = Light(element.Brightness);
    }

    /// <summary>Starts a layer. All that is drawn from here on fades or shines as one picture.</summary>
    private int BeginLayer(SKCanvas canvas, Element element)
    {
        Area reach = Reach(element, Matrix3x2.Identity);
        return canvas.SaveLayer(new SKRect(reach.Left, reach.Top, reach.Right, reach.Bottom), _veil);
    }

    private int Clip(SKCanvas canvas, Element element)
    {
        int before = canvas.Save();
        SKRect bounds = new(0, 0, element.Width, element.Height);
        if (element.Mask.Radius > 0)
        {
            _round.SetRect(bounds, element.Mask.Radius, element.Mask.Radius);
            canvas.ClipRoundRect(_round, SKClipOperation.Intersect, antialias: true);
        }
        else
            canvas.ClipRect(bounds);
        return before;
    }

    /// <summary>Draws the element itself. When that throws, the element is missing from the picture, and the others are still drawn.</summary>
    private static void DrawItself(SKCanvas canvas, Element element, bool above)
    {
        int saved = canvas.SaveCount;
        try
        {
            if (above)
                element.DrawOver(canvas);
            else
                element.Draw(canvas);
        }
        catch (Exception error)
        {
            Miss(canvas, saved, element, error);
        }
    }

    private bool IsDrawnThroughVeil(SKCanvas canvas, Element element)
    {
        int saved = canvas.SaveCount;
        try
        {
            return element.DrawThrough(canvas, _veil);
        }
        catch (Exception error)
        {
            Miss(canvas, saved, element, error);
            return true;
        }
    }

    private static void Miss(SKCanvas canvas, int saved, Element element, Exception error)
    {
        canvas.RestoreToCount(saved);
        if (element.FailedToDraw)
            return;
        element.FailedToDraw = true;
        EngineLog.Exception(error);
    }

    /// <summary>The area on which a subtree may draw. A layer over the whole window instead would take a hundred times as long.</summary>
    private static Area Reach(Element element, in Matrix3x2 toTop)
    {
        float over = element.Overhang, right = element.Width + over, foot = element.Height + over;
        Area reach = Area.Around(Vector2.Transform(new(-over), toTop), Vector2.Transform(new(right, -over), toTop),
            Vector2.Transform(new(right, foot), toTop), Vector2.Transform(new(-over, foot), toTop));
        if (element.Mask.Cuts || !element.HasChildren)
            return reach;
        foreach (Element child in element.Children.Items)
        {
            if (!child.ActiveInTree || child.Opacity <= 0 || child.Layer is not null)
                continue;
            reach = reach.Join(Reach(child, child.ParentMatrix * toTop));
        }
        return reach;
    }

    /// <summary>
    /// The filter for a brightness, rounded to a hundredth, so that a changing brightness doesn't make a new one in every frame.
    /// </summary>
    private SKColorFilter? Light(float brightness)
    {
        int percent = (int)MathF.Round(brightness * 100);
        if (percent == 100)
            return null;
        if (_lights.TryGetValue(percent, out SKColorFilter? light))
            return light;
        float by = percent / 100f;
        return _lights[percent] = SKColorFilter.CreateColorMatrix([by, 0, 0, 0, 0, 0, by, 0, 0, 0, 0, 0, by, 0, 0, 0, 0, 0, 1, 0]);
    }

    private void Children(SKCanvas canvas, Element element, in Matrix3x2 matrix, float opacity)
    {
        List<Element> children = element.Children.Items;
        SKRect clip = element.SkipsHiddenChildren ? canvas.LocalClipBounds : default;
        Area visible = new(clip.Left, clip.Top, clip.Right, clip.Bottom);
        for (int i = 0; i < children.Count; i++)
        {
            Element child = children[i];
            if (element.SkipsHiddenChildren && child.Layer is null && !child.ReachesInto(visible))
                continue;
            Subtree(canvas, child, matrix, opacity, lifted: false);
        }
    }

    public static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}
