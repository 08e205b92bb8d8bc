namespace Zarn.Online.Tracking;

/// <summary>The event that an analytics signal is about.</summary>
/// <param name="Id">The event's id.</param>
/// <param name="GroupId">The group with which it is shown; null when it stands alone, and then it counts as its own group.</param>
public readonly record struct TrackedEvent(Guid Id, Guid? GroupId)
{
    internal (string Name, object Value) IdAttribute => ("selectedEventId", Id);

    internal (string Name, object Value) GroupAttribute => ("selectedEventGroupId", GroupId ?? Id);
}
