namespace Zarn.Community.Posts;

/// <summary>Measures how long a row of a list is visible. Time under a page or in a minimised window doesn't count.</summary>
/// <param name="read">Called with the seconds after each look of two seconds or more.</param>
internal sealed class ReadingTime(Action<uint> read) : Behaviour
{
    private const uint Glance = 2;

    /// <summary>The length of a second in the league's reports.</summary>
    private static readonly TimeSpan _second = TimeSpan.FromMilliseconds(1001);

    private bool _isInView;
    private TimeSpan? _since;

    /// <summary>The row has come into view.</summary>
    public void Begin()
    {
        _isInView = true;
        Look();
    }

    /// <summary>The row leaves the view, or is about to show another post.</summary>
    public void End()
    {
        LookAway();
        _isInView = false;
    }

    protected override void OnEnabled()
    {
        Presence.OnPlatformStateChanged += OnPresence;
        Look();
    }

    protected override void OnDisabled()
    {
        Presence.OnPlatformStateChanged -= OnPresence;
        LookAway();
    }

    private void OnPresence(PlatformState state)
    {
        if (state == PlatformState.Foreground)
            Look();
        else
            LookAway();
    }

    private void Look()
    {
        if (_isInView && Owner.ActiveInTree && Presence.IsRunning)
            _since ??= Time.Real;
    }

    private void LookAway()
    {
        if (_since is not { } since)
            return;
        _since = null;
        uint seconds = (uint)((Time.Real - since) / _second);
        if (seconds >= Glance)
            Guard.Raise(read, seconds);
    }
}
