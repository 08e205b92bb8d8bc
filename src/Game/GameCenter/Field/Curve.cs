using Zarn.SportsData;

namespace Zarn.GameCenter.Field;

/// <summary>How the ball moved.</summary>
public enum CurveType
{
    /// <summary>A run.</summary>
    Flat,

    /// <summary>A pass.</summary>
    Solid,

    /// <summary>A kick.</summary>
    Dotted,

    /// <summary>A sack of the quarterback.</summary>
    Arrow,

    /// <summary>Yards for a foul.</summary>
    Penalty,

    /// <summary>No movement: a team's time-out.</summary>
    TimeOut,

    /// <summary>No movement: the two-minute warning.</summary>
    TwoMinWarning,
}

/// <summary>What the movement has brought the team that made it.</summary>
public enum CurveColor
{
    White,

    /// <summary>Points.</summary>
    Green,

    /// <summary>A loss of yards.</summary>
    Red,

    /// <summary>The loss of the ball.</summary>
    Orange,

    /// <summary>A foul.</summary>
    Yellow,
}

/// <summary>The icon at the end of a movement.</summary>
public enum IconType
{
    Ball,
    Fumble,
    Safety,
    Fail,
    Interception,
    Blocked,
}

/// <summary>One part of the ball's way through a play, to be drawn on the field.</summary>
/// <remarks>Points on the field go from 0, the visitors' goal line, to 1, the home team's. The end zones reach a tenth beyond.</remarks>
public sealed record Curve
{
    public required CurveType Type { get; init; }
    public required CurveColor Color { get; init; }
    public IconType Icon { get; init; }

    /// <summary>The team that moved the ball.</summary>
    public required TeamId TeamPlaying { get; init; }
    public required float StartPoint { get; init; }
    public required float EndPoint { get; init; }

    /// <summary>How high the ball flew: 0 along the ground, 1 for a long pass, more for a kick at the posts.</summary>
    public float Height { get; init; }
}
