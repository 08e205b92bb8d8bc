namespace Zarn.UI.Overlays;

/// <summary>What Escape and the mouse's back button do while an element is shown and nothing lies over it: <c>panel.Add(new BackAction(Close))</c>.</summary>
public sealed class BackAction(Action back) : Behaviour
{
    /// <summary>Keeps Escape from everything that an element covers, also from what opens below it meanwhile.</summary>
    public static Behaviour Nothing() => new NoWayBack();

    protected override void OnEnabled() => BackButtonManager.Current.AddBackAction(GoBack, Owner);

    protected override void OnDisabled() => BackButtonManager.Instance?.Unregister(GoBack);

    private void GoBack()
    {
        // The way back may only ask whether to leave; what stays open must be closed by the next Escape.
        BackButtonManager.Current.AddBackAction(GoBack, Owner);
        back();
    }
}
