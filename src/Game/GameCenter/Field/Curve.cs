using Zarn.SportsData;

namespace Zarn.GameCenter.Field;

/// <summary>How the ball moved.</summary>
public enum CurveType
{
    /// <summary>Somebody ran with it.</summary>
    Flat,

    /// <summary>It was thrown.</summary>
    Solid,

    /// <summary>It was kicked.</summary>
    Dotted,

    /// <summary>The quarterback was brought down with it.</summary>
    Arrow,

    /// <summary>A foul was walked off.</summary>
    Penalty,

    /// <summary>Nobody moved it: a team has taken a time-out.</summary>
    TimeOut,

    /// <summary>Nobody moved it: two minutes are left of the half.</summary>
    TwoMinWarning,
}

/// <summary>What a movement meant for the side that made it.</summary>
public enum CurveColor
{
    White,

    /// <summary>It brought points.</summary>
    Green,

    /// <summary>It lost yards.</summary>
    Red,

    /// <summary>It gave the ball away.</summary>
    Orange,

    /// <summary>It was a foul.</summary>
    Yellow,
}

/// <summary>What stands at the end of a movement.</summary>
public enum IconType
{
    Ball,
    Fumble,
    Safety,
    Fail,
    Interception,
    Blocked,
}

/// <summary>One stretch of the ball's way through a play, to be drawn on the field.</summary>
/// <remarks>Points lie between 0, the visitors' goal line, and 1, that of the home team. The end zones reach a tenth beyond.</remarks>
public sealed record Curve
{
    public required CurveType Type { get; init; }
    public required CurveColor Color { get; init; }
    public IconType Icon { get; init; }

    /// <summary>Who moved the ball.</summary>
    public required TeamId TeamPlaying { get; init; }
    public required float StartPoint { get; init; }
    public required float EndPoint { get; init; }

    /// <summary>How high the ball flew: 0 along the ground, 1 for a long pass, more for a kick at the posts.</summary>
    public float Height { get; init; }
}
