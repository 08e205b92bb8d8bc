/*
 * Reports which events the player opens and how line-ups are edited, registered and followed live.
 * None of these signals is in _sentWithoutConsent, so Send passes them on only with consent and
 * while signed in. Opening an upcoming event and registering a line-up are also skipped in the
 * tutorial. Registering takes card ids and writes field and bench as separate attributes, while
 * the other methods take the line-up as finished text, such as LineupText's "Active: a,b Bench:
 * c".
 */
namespace Zarn.Online.Tracking;

// Signals about events and line-ups. Modes are the names of event types; line-ups are written by LineupText.
public static partial class TrackingEvents
{
    /// <summary>Not sent during the tutorial, whose events aren't real ones.</summary>
    public static void SendUpcomingEventOpened(TrackedEvent selected, bool canRegister, bool hasLineup)
    {
        if (!IsInFtue)
            Send("OnUpcomingEventOpened", selected.GroupAttribute, selected.IdAttribute, ("alreadyHasLineup", hasLineup), ("canRegister", canRegister));
    }

    /// <summary>
    /// Has no tutorial check: only Send's own conditions decide whether it goes out.
    /// </summary>
    public static void SendPastEventOpened(TrackedEvent selected, bool hasLineup) =>
        Send("OnPastEventOpened", selected.GroupAttribute, selected.IdAttribute, ("alreadyHasLineup", hasLineup));

    public static void SendLiveEventOpened(TrackedEvent selected, bool hasLineup) =>
        Send("OnLiveEventOpened", selected.GroupAttribute, selected.IdAttribute, ("alreadyHasLineup", hasLineup));

    /// <summary>
    /// The attribute is "EventMode" here and "eventMode" in the other signals. Names go to the wire
    /// as written, so the two can't be merged.
    /// </summary>
    public static void SendCantJoinAction(string cantJoinOption, string eventMode) =>
        Send("OnCantJoinOption", ("cantJoinOption", cantJoinOption), ("EventMode", eventMode));

    /// <param name="eventId">The event's id.</param>
    /// <param name="eventMode">The event's type.</param>
    /// <param name="lineupBefore">The registered line-up; null when there is none.</param>
    public static void SendContextStartEditLineup(Guid eventId, string eventMode, string? lineupBefore) =>
        Send("OnContextStartEditLineup", ("editLineupContext", NotApplicable), ("alreadyHasLineup", lineupBefore is not null), ("eventMode", eventMode),
            ("lineup", lineupBefore ?? ""), ("selectedEventId", eventId));

    /// <summary>
    /// A null line-up is written as empty text. The event's id and mode go out only with
    /// SendContextStartEditLineup.
    /// </summary>
    public static void SendContextStopEditLineup(string stopReason, string? lineupAfter, int salaryCapExceeded) =>
        Send("OnContextStopEditLineup", ("salaryCapExceeded", salaryCapExceeded), ("lineup", lineupAfter ?? ""), ("stopReason", stopReason));

    public static void SendLineupRegistered(
        TrackedEvent registered, string eventMode, IEnumerable<Guid> activeCards, IEnumerable<Guid> benchedCards, double salary, int salaryCap)
    {
        if (IsInFtue)
            return;
        // Placed after the tutorial check, so a tutorial line-up isn't counted here, and before
        // Send, so it runs whatever Send decides.
        CountLineup();
        // The cast cuts off the fraction of the salary: 99.8 is sent as 99. An empty bench gives
        // empty text.
        Send("OnLineupRegister", registered.GroupAttribute, registered.IdAttribute, ("eventMode", eventMode), ("lineup", string.Join(',', activeCards)),
            ("bench", string.Join(',', benchedCards)), ("totalSalary", (int)salary), ("salaryCap", salaryCap));
    }

    public static void SendLineupUnregistered(TrackedEvent left) => Send("OnLineupUnregister", left.GroupAttribute, left.IdAttribute);

    public static void SendContextStartLiveEvent(TrackedEvent followed, string eventMode, string lineup) =>
        Send("OnContextStartLiveEvent", ("liveEventContext", NotApplicable), followed.IdAttribute, followed.GroupAttribute, ("eventMode", eventMode), ("lineup", lineup));

    public static void SendContextStopLiveEvent(string stopReason) => Send("OnContextStopLiveEvent", ("stopReason", stopReason));

    /// <summary>Writes a line-up for signals: the athletes on the field and on the bench.</summary>
    public static string LineupText(IEnumerable<Guid> activeAthletes, IEnumerable<Guid> benchedAthletes) =>
        $"Active: {string.Join(',', activeAthletes)} Bench: {string.Join(',', benchedAthletes)}";
}
