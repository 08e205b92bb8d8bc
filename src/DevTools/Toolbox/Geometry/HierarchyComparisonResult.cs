namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>The relation of two elements in the tree. Below zero, a is drawn before b.</summary>
public enum HierarchyComparisonResult
{
    APrecedesB = -2,
    AIsParentOfB = -1,
    SameTransform = 0,
    AIsChildOfB = 1,
    ASucceedsB = 2,
    ADoesNotShareAnyParentWithB = 3,
}
