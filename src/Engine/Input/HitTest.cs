using System.Numerics;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Input;

/// <summary>Finds what lies under a point, by the same order, masks and layers as the drawing.</summary>
internal static class HitTest
{
    private static readonly Area _everywhere = new(float.NegativeInfinity, float.NegativeInfinity, float.PositiveInfinity, float.PositiveInfinity);

    [ThreadStatic] private static LiftedOut<Element>? _lifted;

    /// <summary>Adds every element under the point that catches input, the uppermost first.</summary>
    public static void Collect(Element root, Vector2 point, List<Element> hits)
    {
        LiftedOut<Element> lifted = _lifted ??= new();
        lifted.Clear();
        Visit(root, point, _everywhere, hits, lifted, cut: false, isLifted: false);
        Lift(point, hits, lifted, from: 0);
        hits.Reverse();
    }

    private static void Lift(Vector2 point, List<Element> hits, LiftedOut<Element> lifted, int from)
    {
        while (lifted.TryTakeLowest(from, out Element next))
        {
            Vector2 inParent = next.Parent is { } parent ? parent.FromCanvas(point) : point;
            Visit(next, inParent, _everywhere, hits, lifted, cut: false, isLifted: true);
        }
    }

    /// <param name="open">What the masks above leave open, in the parent's units.</param>
    /// <param name="cut">Whether one of them cuts off the point.</param>
    private static void Visit(Element element, Vector2 inParent, Area open, List<Element> hits, LiftedOut<Element> lifted, bool cut, bool isLifted)
    {
        if (!element.ActiveInTree || !element.BlocksInput)
            return;
        if (element.Layer is { } order && !isLifted)
        {
            lifted.Add(order, element);
            return;
        }
        Vector2 local;
        if (element.IsUpright)
        {
            Vector2 corner = element.Corner;
            local = inParent - corner;
            open = new(open.Left - corner.X, open.Top - corner.Y, open.Right - corner.X, open.Bottom - corner.Y);
        }
        else if (Matrix3x2.Invert(element.ParentMatrix, out Matrix3x2 inverse))
            (local, open) = (Vector2.Transform(inParent, inverse), _everywhere);
        else
            return;
        bool inside = local.X >= 0 && local.Y >= 0 && local.X < element.Width && local.Y < element.Height;
        // What a mask cuts off takes no input, but something lifted out of it still does.
        if (element.Mask.Cuts)
            (cut, open) = (cut || !inside, open.Cut(new(0, 0, element.Width, element.Height)));
        if (inside && !cut && element.CatchesInputAt(local))
            hits.Add(element);
        if (!element.HasChildren)
            return;
        int liftedBefore = lifted.Count;
        foreach (Element child in element.Children)
        {
            if (element.SkipsHiddenChildren && child.Layer is null && !child.ReachesInto(open))
                continue;
            Visit(child, local, open, hits, lifted, cut, isLifted: false);
        }
        if (element.KeepsLayers)
            Lift(element.ToCanvas(local), hits, lifted, liftedBefore);
    }
}
