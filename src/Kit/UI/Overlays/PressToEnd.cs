using Zarn.Engine.Input;

namespace Zarn.UI.Overlays;

/// <summary>
/// Lies over something that is celebrated, and ends it at a press anywhere, at Enter or Space: <c>new PressToEnd(Close)</c>
/// </summary>
public sealed class PressToEnd : Blocker
{
    /// <summary>Many press twice, and the second press isn't meant for what comes into sight.</summary>
    internal static readonly TimeSpan SecondPress = TimeSpan.FromSeconds(0.4);

    private bool _isEnded;

    /// <summary>Covers its parent, unseen unless it has a colour.</summary>
    public PressToEnd(Action end, ColorSetting color = default) : base(color)
    {
        Tapped = () =>
        {
            _isEnded = true;
            Blocker shield = new();
            OverlayHost.Current.Flights.Children.Add(shield);
            shield.After(SecondPress, shield.Destroy);
            end();
        };
    }

    /// <summary>Whether what it lies over stays with its buttons, and only the motion ends. The keys are for those then.</summary>
    public bool LeavesButtons { get; init; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // What lies below keeps the keyboard for later, unseen. Beside another screen the player may be writing there.
        if (FindAbove<ScreenColumn>() is not { HasNeighbour: true } && Get<FocusScope>() is null)
            Add(new FocusScope());
        Stage.Current.Input.KeyPressed += Listen;
    }

    protected override void OnDisabled()
    {
        Stage.Current.Input.KeyPressed -= Listen;
        base.OnDisabled();
    }

    private bool Listen(Key key, KeyModifiers modifiers)
    {
        if ((_isEnded && LeavesButtons) || key is not (Key.Enter or Key.Space) || !Stage.Current.Input.Reaches(this))
            return false;
        Tapped!();
        return true;
    }
}
