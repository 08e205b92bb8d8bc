using System.Numerics;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Input;

/// <summary>Finds the elements under a point, with the same order, masks and layers as the drawing.</summary>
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

    /// <param name="open">The area that the masks above leave visible, in the parent's units.</param>
    /// <param name="cut">Whether one of those masks cuts off the point.</param>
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
        // An element outside the mask takes no input, but lifted elements in it do.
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
