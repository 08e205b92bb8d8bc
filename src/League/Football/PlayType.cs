namespace Zarn.League.Football;

/// <summary>What a line of the play-by-play is. The numbers are those of the feed.</summary>
public enum PlayType
{
    None = 0,

    /// <summary>The announcement before the first kick-off.</summary>
    Game = 1,
    Scrimmage = 2,
    Timeout = 4,
    FairCatchKick = 16,
    Try = 26,
    FreeKick = 32,
    EndQuarter = 42,
    Comment = 60,
    EndGame = 66,
    Injury = 91,
}
