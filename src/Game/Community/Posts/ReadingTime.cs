namespace Zarn.Community.Posts;

/// <summary>Measures how long a row of a list is looked at. Under a page and in a minimised window nobody reads.</summary>
/// <param name="read">Hears of every look that was more than a glance, in seconds.</param>
internal sealed class ReadingTime(Action<uint> read) : Behaviour
{
    private const uint Glance = 2;

    /// <summary>What the league counts as a second.</summary>
    private static readonly TimeSpan _second = TimeSpan.FromMilliseconds(1001);

    private bool _isInView;
    private TimeSpan? _since;

    /// <summary>The row has come into view.</summary>
    public void Begin()
    {
        _isInView = true;
        Look();
    }

    /// <summary>It leaves, or is about to show something else.</summary>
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
