using Material.Icons;

namespace Zarn.UI.Football;

/// <summary>The style of a line, by how the ball moved.</summary>
public enum FieldStroke
{
    /// <summary>A run or a pass.</summary>
    Solid,
    /// <summary>A kick.</summary>
    Dotted,
    /// <summary>The yards of a penalty.</summary>
    Dashed,
    /// <summary>A loss of yards.</summary>
    Arrow,
    /// <summary>No movement, for instance a time-out: a bar along the field, shown without an animation.</summary>
    Bar,
}

/// <summary>A part of the ball's way across a <see cref="PlayField"/>.</summary>
/// <param name="From">The start, from 0 for the left goal line to 1 for the right one. The end zones reach a tenth beyond.</param>
/// <param name="To">The end.</param>
public sealed record FieldLine(float From, float To)
{
    /// <summary>How high the ball flew: 0 for a run, 1 for a long pass.</summary>
    public float Height { get; init; }

    public FieldStroke Stroke { get; init; }

    public Color Color { get; init; } = Palette.Chalk;

    /// <summary>The icon at the end of the line; null for none.</summary>
    public MaterialIconKind? Icon { get; init; } = MaterialIconKind.Football;

    /// <summary>The icon at the end of the line once the next play is there; null for none.</summary>
    public MaterialIconKind? PastIcon { get; init; }

    /// <summary>The distance along the field.</summary>
    internal float Length => Math.Abs(To - From);
}

/// <summary>Everything that a <see cref="PlayField"/> shows. All positions run from 0 for the left goal line to 1 for the right one.</summary>
public sealed record FieldSituation
{
    /// <summary>The lines of the last play, in order.</summary>
    public IReadOnlyList<FieldLine> Last { get; init; } = [];

    /// <summary>The plays before the last one, the newest first.</summary>
    public IReadOnlyList<IReadOnlyList<FieldLine>> Earlier { get; init; } = [];

    /// <summary>The line of scrimmage.</summary>
    public float? Scrimmage { get; init; }

    /// <summary>The line to reach for a first down.</summary>
    public float? FirstDown { get; init; }

    /// <summary>The goal line that the attack is close to; null outside of a red zone.</summary>
    public float? RedZone { get; init; }

    /// <summary>The team that has the ball after the play, and where. Its badge is shown there for a moment.</summary>
    public (Kit Kit, float Point)? Holder { get; init; }
}
