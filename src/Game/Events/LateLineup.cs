using Zarn.Online;

namespace Zarn.Events;

/// <summary>The result of a line-up that the league hadn't answered when the player left the game or the line-up's page.</summary>
/// <param name="Event">The line-up's event.</param>
/// <param name="IsWithdrawal">Whether the player wanted to withdraw the line-up, not to register it.</param>
/// <param name="End">The result.</param>
public sealed record LateLineup(ZarnEvent Event, bool IsWithdrawal, LateLineupEnd End)
{
    /// <summary>What the league's answer means for the line-up.</summary>
    public static LateLineupEnd GetEnd(OnlineAsyncResult<EventLineup> answer) => answer.IsSuccess ? LateLineupEnd.Done
        : (LineupRefusal)answer.Error.PlatformSpecificCode == LineupRefusal.RegistrationClosed ? LateLineupEnd.TooLate
        : LateLineupEnd.Refused;
}

public enum LateLineupEnd
{
    /// <summary>The change was made.</summary>
    Done,

    /// <summary>The game had begun, so the line-up from before the change has played.</summary>
    TooLate,

    /// <summary>The player has changed the line-up again on another device, and the later change counts.</summary>
    ChangedSince,

    /// <summary>The league has refused the change.</summary>
    Refused,
}
