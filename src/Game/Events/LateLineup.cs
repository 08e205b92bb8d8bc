namespace Zarn.Events;

/// <summary>What has come of a line-up that was on its way when the player left.</summary>
/// <param name="Event">Where it was to play.</param>
/// <param name="IsWithdrawal">Whether the player had wanted to withdraw.</param>
/// <param name="End">How it ended.</param>
public sealed record LateLineup(ZarnEvent Event, bool IsWithdrawal, LateLineupEnd End);

public enum LateLineupEnd
{
    /// <summary>It is as the player wanted it.</summary>
    Done,

    /// <summary>The game had begun, so that what stood there before has played.</summary>
    TooLate,

    /// <summary>The player has changed it again since, on another device, and that holds.</summary>
    ChangedSince,

    /// <summary>The league didn't want it.</summary>
    Refused,
}
