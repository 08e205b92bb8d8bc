namespace Zarn.UI.Overlays;

/// <summary>
/// Lies for a moment over something that has opened by itself, and catches all presses: they were meant for what it covers, and might buy or
/// decline something unread.
/// </summary>
internal sealed class FirstLook : Blocker
{
    private static readonly TimeSpan _time = TimeSpan.FromSeconds(0.8);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        After(_time, Destroy);
    }
}
