namespace Zarn.UI.Overlays;

/// <summary>
/// Runs an action at Escape and the mouse's back button, while its element is visible and on top: <c>panel.Add(new BackAction(Close))</c>
/// </summary>
public sealed class BackAction(Action back) : Behaviour
{
    /// <summary>Makes Escape do nothing while an element covers the others, even if something opens below it meanwhile.</summary>
    public static Behaviour Nothing() => new NoWayBack();

    protected override void OnEnabled() => BackButtonManager.Current.AddBackAction(GoBack, Owner);

    protected override void OnDisabled() => BackButtonManager.Instance?.Unregister(GoBack);

    private void GoBack()
    {
        // The action may only ask whether to leave. If the element stays open, the next Escape must reach it again.
        BackButtonManager.Current.AddBackAction(GoBack, Owner);
        back();
    }
}
