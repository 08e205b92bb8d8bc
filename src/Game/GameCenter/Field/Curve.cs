using Zarn.SportsData;

namespace Zarn.GameCenter.Field;

/// <summary>How the ball moved.</summary>
public enum CurveType
{
    /// <summary>A run.</summary>
    Flat = 0,

    /// <summary>A pass.</summary>
    Solid = 1,

    /// <summary>A kick.</summary>
    Dotted = 2,

    /// <summary>A sack of the quarterback.</summary>
    Arrow = 3,

    /// <summary>Yards for a foul.</summary>
    Penalty = 4,

    /// <summary>No movement: a team's time-out.</summary>
    TimeOut = 5,

    /// <summary>No movement: the two-minute warning.</summary>
    TwoMinWarning = 6,
}

/// <summary>What the movement has brought the team that made it.</summary>
public enum CurveColor
{
    /// <summary>The colour of the line of scrimmage. No movement has it.</summary>
    Blue = 0,

    /// <summary>Points.</summary>
    Green = 1,

    /// <summary>A loss of yards.</summary>
    Red = 2,

    /// <summary>A foul.</summary>
    Yellow = 3,
    White = 4,

    /// <summary>A movement that doesn't count. No play has one so far.</summary>
    Grey = 5,

    /// <summary>The loss of the ball.</summary>
    Orange = 6,
}

/// <summary>The icon at the end of a movement.</summary>
public enum IconType
{
    Ball = 0,
    Fumble = 1,
    Safety = 2,
    Fail = 3,
    Interception = 4,
    Blocked = 5,

    /// <summary>The line ends without an icon.</summary>
    None = 6,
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
