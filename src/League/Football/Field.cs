namespace Zarn.League.Football;

/// <summary>Measures of the field and the spots from which the rules start a play, in yards.</summary>
public static class Field
{
    public const int Length = 100;
    public const int Midfield = 50;
    public const int ForFirstDown = 10;

    public const int KickoffToEndZone = 65;
    public const int SafetyKickToEndZone = 80;
    public const int TryKickToEndZone = 15;
    public const int TwoPointToEndZone = 2;

    /// <summary>From the snap to the spot of a field goal try, and from the goal line to the posts.</summary>
    public const int HolderDepth = 8;
    public const int PostsBehindGoalLine = 10;

    /// <summary>Own yard lines on which the receiving side begins.</summary>
    public const int KickoffTouchback = 30;
    public const int KickoffFoul = 40;
    public const int PuntTouchback = 20;
    public const int MissedFieldGoalAtLeast = 20;

    /// <summary>A kick-off must reach the last 20 yards.</summary>
    public const int LandingZone = 20;
}
