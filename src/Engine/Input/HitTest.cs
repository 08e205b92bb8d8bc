using System.Numerics;

namespace Zarn.Engine.Input;

/// <summary>Finds what lies under a point, by the same order, masks and layers as the drawing.</summary>
internal static class HitTest
{
    [ThreadStatic] private static List<(int Order, Element Element)>? _lifted;

    /// <summary>Adds every element under the point that catches input, the uppermost first.</summary>
    public static void Collect(Element root, Vector2 point, List<Element> hits)
    {
        List<(int Order, Element Element)> lifted = _lifted ??= [];
        lifted.Clear();
        Visit(root, point, hits, lifted, cut: false, isLifted: false);
        while (lifted.Count > 0)
        {
            int lowest = 0;
            for (int i = 1; i < lifted.Count; i++)
                if (lifted[i].Order < lifted[lowest].Order) lowest = i;
            Element next = lifted[lowest].Element;
            lifted.RemoveAt(lowest);
            Vector2 inParent = next.Parent is { } parent ? parent.FromCanvas(point) : point;
            Visit(next, inParent, hits, lifted, cut: false, isLifted: true);
        }
        hits.Reverse();
    }

    private static void Visit(Element element, Vector2 inParent, List<Element> hits, List<(int, Element)> lifted, bool cut, bool isLifted)
    {
        if (!element.ActiveInTree || !element.BlocksInput) return;
        if (element.Layer is { } order && !isLifted)
        {
            lifted.Add((order, element));
            return;
        }
        Vector2 local;
        if (element.IsUpright) local = inParent - element.Corner;
        else if (Matrix3x2.Invert(element.ParentMatrix, out Matrix3x2 inverse)) local = Vector2.Transform(inParent, inverse);
        else return;
        bool inside = local.X >= 0 && local.Y >= 0 && local.X < element.Width && local.Y < element.Height;
        // What a mask cuts off takes no input, but something lifted out of it still does.
        cut |= element.Mask.Cuts && !inside;
        if (inside && !cut && element.CatchesInputAt(local)) hits.Add(element);
        if (!element.HasChildren) return;
        foreach (Element child in element.Children) Visit(child, local, hits, lifted, cut, isLifted: false);
    }
}
