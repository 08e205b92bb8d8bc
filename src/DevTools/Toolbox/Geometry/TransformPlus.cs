using System.Numerics;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Transfers places between elements, and compares elements' places in the tree.</summary>
public static class TransformPlus
{
    private static readonly List<Element> _pathOfA = [];
    private static readonly List<Element> _pathOfB = [];

    /// <summary>
    /// Moves the target so that its place relative to <paramref name="toPivot"/> is that of <paramref name="objToFollow"/> relative to
    /// <paramref name="fromPivot"/>.
    /// </summary>
    public static void FollowTransform(Element objToFollow, Element target, Element fromPivot, Element toPivot) =>
        Put(target, ToCanvas(toPivot, FromCanvas(fromPivot, ToCanvas(objToFollow))));

    /// <summary>
    /// The same with rotation. The offsets are in degrees, clockwise: the first rotates around the pivot, the second around the target
    /// itself.
    /// </summary>
    public static void FollowTransform(Element objToFollow, Element target, Element fromPivot, Element toPivot,
        float rotationOffset, float localRotationOffset)
    {
        FollowTransform(objToFollow, target, fromPivot, toPivot);
        Matrix3x2 turn = Matrix3x2.CreateRotation(rotationOffset * MathF.PI / 180);
        Put(target, ToCanvas(toPivot, Vector2.Transform(FromCanvas(toPivot, ToCanvas(target)), turn)));
        float rotation = RotationOnCanvas(toPivot) + RotationOnCanvas(objToFollow) - RotationOnCanvas(fromPivot);
        target.Rotation = rotation + localRotationOffset - RotationOnCanvas(target.Parent);
    }

    /// <summary>The root of the element's tree.</summary>
    public static Element GetRootParent(Element element)
    {
        while (element.Parent is { } parent)
            element = parent;
        return element;
    }

    /// <summary>All ancestors of the element, the nearest first, and the element itself before them if requested.</summary>
    public static List<Element> GetParentList(Element element, bool includingStartingTransform)
    {
        List<Element> result = [];
        GetParentList(element, result, includingStartingTransform);
        return result;
    }

    /// <summary>The same in an existing list.</summary>
    public static void GetParentList(Element element, List<Element> result, bool includingStartingTransform)
    {
        result.Clear();
        for (Element? above = includingStartingTransform ? element : element.Parent; above is not null; above = above.Parent)
            result.Add(above);
    }

    /// <summary>The nearest common ancestor of two elements, and its children that lead to each of them.</summary>
    public static Element? FindCommonParent(Element a, Element b, out Element? previousAParent, out Element? previousBParent) =>
        FindCommonParent(GetParentList(a, false), GetParentList(b, false), out previousAParent, out previousBParent);

    /// <summary>
    /// The first element of the second path that is on the first one too, and the elements before it on both. If there is none, the
    /// last elements of the paths.
    /// </summary>
    public static Element? FindCommonParent(List<Element> aPath, List<Element> bPath, out Element? previousAParent, out Element? previousBParent)
    {
        for (int i = 0; i < bPath.Count; i++)
        {
            int j = aPath.IndexOf(bPath[i]);
            if (j < 0)
                continue;
            previousAParent = aPath[int.Max(j - 1, 0)];
            previousBParent = bPath[int.Max(i - 1, 0)];
            return bPath[i];
        }
        previousAParent = aPath.Count > 0 ? aPath[^1] : null;
        previousBParent = bPath.Count > 0 ? bPath[^1] : null;
        return null;
    }

    /// <summary>The relation of two elements in the tree. Only for the main thread.</summary>
    public static HierarchyComparisonResult CompareHierarchies(Element a, Element b)
    {
        ArgumentNullException.ThrowIfNull(a);
        ArgumentNullException.ThrowIfNull(b);
        GetParentList(a, _pathOfA, true);
        GetParentList(b, _pathOfB, true);
        try
        {
            return CompareHierarchies(_pathOfA, _pathOfB);
        }
        finally
        {
            _pathOfA.Clear();
            _pathOfB.Clear();
        }
    }

    /// <summary>The same for two paths that start with the elements themselves.</summary>
    public static HierarchyComparisonResult CompareHierarchies(List<Element> a, List<Element> b)
    {
        if (a.Count == 0)
            throw new ArgumentException("Invalid hierarchy path in parameter 'a'", nameof(a));
        if (b.Count == 0)
            throw new ArgumentException("Invalid hierarchy path in parameter 'b'", nameof(b));
        if (a[0] == b[0])
            return HierarchyComparisonResult.SameTransform;
        Element? common = FindCommonParent(a, b, out Element? towardsA, out Element? towardsB);
        if (common is null)
            return HierarchyComparisonResult.ADoesNotShareAnyParentWithB;
        if (common == a[0])
            return HierarchyComparisonResult.AIsParentOfB;
        if (common == b[0])
            return HierarchyComparisonResult.AIsChildOfB;
        return towardsA!.Index.CompareTo(towardsB!.Index) switch
        {
            < 0 => HierarchyComparisonResult.APrecedesB,
            > 0 => HierarchyComparisonResult.ASucceedsB,
            _ => throw new InvalidOperationException("The FindCommonParent algorithm is broken. Needs code fixing!"),
        };
    }

    private static Vector2 ToCanvas(Element element, Vector2 offset = default) => element.ToCanvas(element.Size * element.Pivot + offset);

    private static Vector2 FromCanvas(Element element, Vector2 point) => element.FromCanvas(point) - element.Size * element.Pivot;

    private static void Put(Element target, Vector2 point)
    {
        Vector2 shift = target.Parent is { } parent ? parent.FromCanvas(point) - parent.FromCanvas(ToCanvas(target)) : point - ToCanvas(target);
        // An element with a scale of 0 has no valid positions, so the target stays where it is.
        if (float.IsFinite(shift.X) && float.IsFinite(shift.Y))
            target.Position += shift;
    }

    private static float RotationOnCanvas(Element? element)
    {
        float rotation = 0;
        for (; element is not null; element = element.Parent)
            rotation += element.Rotation;
        return rotation;
    }
}
