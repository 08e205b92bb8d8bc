namespace Zarn.Events;

/// <summary>How much room the player's collection has.</summary>
public enum RosterStatus
{
    /// <summary>There is room, and the player has enough cards to think about it for the first time.</summary>
    PlanAhead = 0,

    /// <summary>A few more cards fit.</summary>
    CloseToFull = 1,

    /// <summary>Not one more.</summary>
    FullRoster = 3,

    /// <summary>There are more cards than slots.</summary>
    Overflow = 4,

    /// <summary>Nothing to say.</summary>
    Void = 9,
}
