namespace Zarn.League.Football;

/// <summary>Measures of the field, and the spots from which plays start by the rules. All in yards.</summary>
public static class Field
{
    public const int Length = 100;
    public const int Midfield = 50;
    public const int ForFirstDown = 10;

    public const int KickoffToEndZone = 65;
    public const int SafetyKickToEndZone = 80;
    public const int TryKickToEndZone = 15;
    public const int TwoPointToEndZone = 2;

    /// <summary>From the snap to the spot of a field goal try.</summary>
    public const int HolderDepth = 8;
    public const int PostsBehindGoalLine = 10;

    /// <summary>Yard lines in its own half from which the receiving side starts.</summary>
    public const int KickoffTouchback = 30;
    public const int KickoffFoul = 40;
    public const int PuntTouchback = 20;
    public const int MissedFieldGoalAtLeast = 20;

    /// <summary>A kick-off must come down within the last 20 yards.</summary>
    public const int LandingZone = 20;
}
