using Zarn.Engine.Scenes;

namespace Zarn.DevTools.Toolbox.Geometry;

/// <summary>Describes an element's place in the tree as text: the names from its scene's root down to the element.</summary>
public static class URIHelpers
{
    /// <summary>The path that was last copied. Not the system's clipboard.</summary>
    public static string? ClipBoard { get; private set; }

    /// <summary>The path within the scene.</summary>
    public static string? GetLocalPath(Element? element) => element switch
    {
        null => null,
        { Parent: null or SceneHost } => element.Name,
        _ => $"{GetLocalPath(element.Parent)}{ReferencedObject.PathSeparator}{element.Name}",
    };

    /// <summary>The path with the scene's name in front; that is empty for elements outside of scenes.</summary>
    public static string? GetPath(Element? element) => element is null
        ? null
        : $"{element.FindAbove<SceneHost>()?.Current}{ReferencedObject.PathSeparator}{GetLocalPath(element)}";

    public static void CopyPath(Element? element) => ClipBoard = GetPath(element);

    public static void CopyLocalPath(Element? element) => ClipBoard = GetLocalPath(element);
}
