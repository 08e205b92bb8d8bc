using Material.Icons;

namespace Zarn.UI.Football;

/// <summary>How a stretch of the ball's way is drawn.</summary>
public enum FieldStroke
{
    /// <summary>Carried or thrown.</summary>
    Solid,
    /// <summary>Kicked.</summary>
    Dotted,
    /// <summary>Walked off.</summary>
    Dashed,
    /// <summary>Driven back.</summary>
    Arrow,
    /// <summary>Nobody has moved: a bar along the field, there at once.</summary>
    Bar,
}

/// <summary>A stretch of the ball's way over a <see cref="PlayField"/>.</summary>
/// <param name="From">Where it began, from 0, the goal line at the left, to 1, that at the right. The end zones reach a tenth beyond.</param>
/// <param name="To">Where it ended.</param>
public sealed record FieldLine(float From, float To)
{
    /// <summary>How high the ball flew: 0 along the ground, 1 for a long pass.</summary>
    public float Height { get; init; }

    public FieldStroke Stroke { get; init; }

    public Color Color { get; init; } = Palette.Chalk;

    /// <summary>What stands at its end.</summary>
    public MaterialIconKind Icon { get; init; } = MaterialIconKind.Football;

    /// <summary>How far it leads along the field.</summary>
    internal float Length => Math.Abs(To - From);
}

/// <summary>What lies on a <see cref="PlayField"/>. All places run from 0, the goal line at the left, to 1, that at the right.</summary>
public sealed record FieldSituation
{
    /// <summary>The last play, in the order in which it was played.</summary>
    public IReadOnlyList<FieldLine> Last { get; init; } = [];

    /// <summary>Plays before it, the newest first.</summary>
    public IReadOnlyList<IReadOnlyList<FieldLine>> Earlier { get; init; } = [];

    /// <summary>From where it was played.</summary>
    public float? Scrimmage { get; init; }

    /// <summary>What it had to reach.</summary>
    public float? FirstDown { get; init; }

    /// <summary>The goal line that is in danger.</summary>
    public float? RedZone { get; init; }

    /// <summary>Who has the ball after it, shown for a moment where the ball lies.</summary>
    public (Kit Kit, float Point)? Holder { get; init; }
}
