namespace Zarn.Online.Tracking;

// What a player does while games run. The first of all is told to attribution as well.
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
    /// <param name="eventMode">Its type.</param>
    /// <param name="eventStart">When it began.</param>
    /// <param name="swaps">Who left the field for whom.</param>
    /// <param name="oldSalary">The line-up's salary before.</param>
    /// <param name="newSalary">And after.</param>
    /// <param name="salaryCap">What it may be.</param>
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

/// <summary>What a player can do to a line-up whose games run.</summary>
public enum ELiveActionType
{
    Modifier = 0,
    PlayerSwap = 1,
    CoachBooster = 2,
}
