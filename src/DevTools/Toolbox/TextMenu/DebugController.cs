namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>Creates watch lists for components.</summary>
public static class DebugController
{
    /// <summary>An empty watch list for components of one type.</summary>
    public static DebugObject<T> CreateDebugObject<T>() => new();
}
