using Zarn.Engine.Input;

namespace Zarn.UI.Overlays;

/// <summary>
/// Lies over a celebration, and ends it at a press anywhere, or at Enter or Space: <c>new PressToEnd(Close)</c>
/// </summary>
public sealed class PressToEnd : Blocker
{
    /// <summary>Covers its parent. Without a colour it is invisible.</summary>
    public PressToEnd(Action end, ColorSetting color = default) : base(color) => Tapped = end;

    /// <summary>Whether the celebration has ended, and its screen stays with its buttons. Enter and Space then belong to these.</summary>
    public Func<bool> IsOver { private get; init; } = static () => false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Keeps the focus ring off the hidden elements below. In a column beside another screen it doesn't, as the player may be typing there.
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
