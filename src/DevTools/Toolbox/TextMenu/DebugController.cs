namespace Zarn.DevTools.Toolbox.TextMenu;

/// <summary>Where watch lists for components begin.</summary>
public static class DebugController
{
    /// <summary>An empty watch list for components of one type.</summary>
    public static DebugObject<T> CreateDebugObject<T>() => new();
}
