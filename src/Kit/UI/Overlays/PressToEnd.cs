using Zarn.Engine.Input;

namespace Zarn.UI.Overlays;

/// <summary>
/// Lies over something that is celebrated, and ends it at a press anywhere, at Enter or Space: <c>new PressToEnd(Close)</c>
/// </summary>
public sealed class PressToEnd : Blocker
{
    /// <summary>Many press twice, and the second press isn't meant for what comes into sight.</summary>
    internal static readonly TimeSpan SecondPress = TimeSpan.FromSeconds(0.4);

    /// <summary>Covers its parent, unseen unless it has a colour.</summary>
    public PressToEnd(Action end, ColorSetting color = default) : base(color)
    {
        Tapped = () =>
        {
            PressShield.RaiseEverywhere();
            end();
        };
    }

    /// <summary>Whether there is nothing left to end, where what it lies over stays with its buttons. The keys are for those then.</summary>
    public Func<bool> IsOver { private get; init; } = static () => false;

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
        if (key is not (Key.Enter or Key.Space) || IsOver() || !Stage.Current.Input.Reaches(this))
            return false;
        Tapped!();
        return true;
    }
}
