namespace Zarn.Online.Tracking;

// Signals about what the player does during games. The first one of all is also reported to the attribution service.
public static partial class TrackingEvents
{
    public static void SendModifierApplied(TrackedEvent live, DateTime eventStart, Guid modifierId, Guid athleteId, int cost, int remainingAdrenaline)
    {
        if (IsInFtue)
            return;
        CountLiveAction(ELiveActionType.Modifier);
        Send("OnModifierApplied", live.GroupAttribute, live.IdAttribute, ("modifierId", modifierId), ("targetPlayerId", athleteId), ("cost", cost),
            PlayMinutes(eventStart), ("remainingAdrenaline", remainingAdrenaline));
    }

    public static void SendCoachBoosterApplied(TrackedEvent live, DateTime eventStart, int boostersLeft)
    {
        if (IsInFtue)
            return;
        CountLiveAction(ELiveActionType.CoachBooster);
        Send("OnCoachBoosterApplied", live.GroupAttribute, live.IdAttribute, PlayMinutes(eventStart), ("coachBoosterRemaining", boostersLeft));
    }

    /// <param name="live">The event.</param>
    /// <param name="eventMode">The event's type.</param>
    /// <param name="eventStart">The event's start.</param>
    /// <param name="swaps">The athletes who were exchanged.</param>
    /// <param name="oldSalary">The line-up's salary before the exchange.</param>
    /// <param name="newSalary">The salary after it.</param>
    /// <param name="salaryCap">The highest salary allowed.</param>
    public static void SendPlayerSwap(
        TrackedEvent live, string eventMode, DateTime eventStart, IReadOnlyList<(Guid Active, Guid Benched)> swaps, double oldSalary, double newSalary, int salaryCap)
    {
        if (IsInFtue)
            return;
        CountLiveAction(ELiveActionType.PlayerSwap);
        Send("OnSwapPlayer", live.GroupAttribute, live.IdAttribute, ("eventMode", eventMode), PlayMinutes(eventStart),
            ("swappedInPlayer", string.Join(',', swaps.Select(swap => swap.Active))), ("swappedOutPlayer", string.Join(',', swaps.Select(swap => swap.Benched))),
            ("oldSalaryTotal", (int)oldSalary), ("newSalaryTotal", (int)newSalary), ("salaryCap", salaryCap));
    }

    private static (string Name, object Value) PlayMinutes(DateTime eventStart) =>
        ("zarnPlaytime", (int)(Core.TimeUtils.ServerTime() - eventStart).TotalMinutes);
}

/// <summary>What a player can do with a line-up during its games.</summary>
public enum ELiveActionType
{
    Modifier = 0,
    PlayerSwap = 1,
    CoachBooster = 2,
}
