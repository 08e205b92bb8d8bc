using System.Numerics;

namespace Zarn.Gallery;

/// <summary>One state worth seeing: a name for its file, and how to build it.</summary>
internal sealed record Picture(string Name, Func<Element> Build)
{
    /// <summary>The size of a window with room for two screens, as the game opens one on a usual screen.</summary>
    public static readonly Vector2 WideWindow = new(3413, 1920);

    /// <summary>The size of each of these two screens.</summary>
    public static readonly Vector2 WideColumn = new(1280, 1920);

    /// <summary>Canvas units of the picture; the usual window unless set.</summary>
    public Vector2 Size { get; init; } = Stage.UsualCanvas;

    /// <summary>Whether the light look is worth a picture of its own.</summary>
    public bool AlsoLight { get; init; }

    /// <summary>What happens before the picture is taken, such as a press; afterwards the stage runs for a moment.</summary>
    public Action<Stage, Element>? Then { get; init; }
}

/// <summary>The pictures and motions of one component or screen. Classes that have this are found by themselves.</summary>
internal interface IPictures
{
    IEnumerable<Picture> All => [];

    IEnumerable<Strip> Strips => [];
}
