namespace Zarn.Online.Tracking;

/// <summary>The event that a signal is about.</summary>
/// <param name="Id">The event.</param>
/// <param name="GroupId">The events shown together with it; one that stands alone is its own group.</param>
public readonly record struct TrackedEvent(Guid Id, Guid? GroupId)
{
    internal (string Name, object Value) IdAttribute => ("selectedEventId", Id);

    internal (string Name, object Value) GroupAttribute => ("selectedEventGroupId", GroupId ?? Id);
}
