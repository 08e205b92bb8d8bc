using System.Text.Json.Serialization;

namespace Zarn.League.World;

/// <summary>The positions of athletes. Only the first five have cards.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<Position>))]
public enum Position
{
    QB,
    RB,
    WR,
    TE,
    K,

    /// <summary>Defensive end.</summary>
    DE,

    /// <summary>Defensive tackle.</summary>
    DT,
    LB,
    CB,
    S,

    /// <summary>Punter.</summary>
    P,

    /// <summary>Returns kick-offs.</summary>
    KR,

    /// <summary>Returns punts.</summary>
    PR,
}

/// <summary>What can be told from a position.</summary>
public static class Positions
{
    public static bool HasCards(this Position position) => position <= Position.K;

    public static bool IsDefence(this Position position) => position is >= Position.DE and <= Position.S;
}
