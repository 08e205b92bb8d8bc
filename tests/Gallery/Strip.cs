using System.Numerics;

namespace Zarn.Gallery;

/// <summary>A motion worth seeing: what stands there before it, and what sets it off.</summary>
internal sealed record Strip(string Name, Func<Element> Build, Action<Hand, Element> Begin)
{
    /// <summary>Canvas units of each frame; the usual window unless set.</summary>
    public Vector2 Size { get; init; } = Stage.UsualCanvas;

    /// <summary>The language of its texts; English unless set.</summary>
    public LanguageID Language { get; init; } = LanguageID.English;

    /// <summary>How long it is watched from its beginning.</summary>
    public float Seconds { get; init; } = 0.4f;

    /// <summary>How many rows of frames it takes to see what happens.</summary>
    public int Rows { get; init; } = 1;

    /// <summary>Whether lamps come on in it, which they do at once.</summary>
    public bool HasLights { get; init; }

    /// <summary>How it comes to where the motion begins; what moves then isn't seen.</summary>
    public Action<Hand, Element>? Before { get; init; }

    /// <summary>A motion that stays in its column, in a narrow window and in a column of a wide one.</summary>
    public IEnumerable<Strip> InBothColumns() => InAllShapes(Picture.WideColumn);

    /// <summary>The motion in a narrow and a wide window, each in English and in German, whose words are longer.</summary>
    public IEnumerable<Strip> InAllShapes() => InAllShapes(Picture.WideWindow);

    private IEnumerable<Strip> InAllShapes(Vector2 wide) =>
    [
        this,
        this with { Name = $"{Name}-german", Language = LanguageID.German },
        this with { Name = $"{Name}-wide", Size = wide },
        this with { Name = $"{Name}-wide-german", Size = wide, Language = LanguageID.German },
    ];
}
