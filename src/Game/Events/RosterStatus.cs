namespace Zarn.Events;

/// <summary>How much room the player's collection has.</summary>
public enum RosterStatus
{
    /// <summary>There is room, but the player now has enough cards to be told about the limit for the first time.</summary>
    PlanAhead = 0,

    /// <summary>Only a few more cards fit.</summary>
    CloseToFull = 1,

    /// <summary>No more cards fit.</summary>
    FullRoster = 3,

    /// <summary>There are more cards than slots.</summary>
    Overflow = 4,

    /// <summary>There is enough room, and nothing to say.</summary>
    Void = 9,
}
