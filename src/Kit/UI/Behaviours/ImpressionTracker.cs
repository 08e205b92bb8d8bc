namespace Zarn.UI.Behaviours;

/// <summary>
/// Reports how long an element was on the screen: from when all of it is visible until none of it is, or until it is hidden.
/// <c>entry.Add(new ImpressionTracker(time => TrackingEvents.SendNewsImpression(…)))</c>
/// </summary>
public sealed class ImpressionTracker(Action<TimeSpan> onRecordedImpression) : Behaviour
{
    private const int AllCorners = 4;

    private static readonly TimeSpan _refreshRate = TimeSpan.FromSeconds(1);

    private TimeSpan? _seenSince;

    /// <summary>Whether only the first time is reported, until the element is hidden and shown again.</summary>
    public bool TrackOncePerActivation { get; init; } = true;

    protected override void OnEnabled() => Run(Watch());

    protected override void OnDisabled() => Record();

    private IEnumerator<Wait> Watch()
    {
        while (true)
        {
            yield return Wait.RealTime(_refreshRate);
            int corners = Owner.CountCornersVisible();
            if (_seenSince is null && corners == AllCorners)
                _seenSince = Time.Real;
            if (_seenSince is null || corners > 0)
                continue;
            Record();
            if (TrackOncePerActivation)
                yield break;
        }
    }

    private void Record()
    {
        if (_seenSince is not { } since)
            return;
        _seenSince = null;
        Guard.Raise(onRecordedImpression, Time.Real - since);
    }
}
