namespace Zarn.UI.Overlays;

/// <summary>Keeps something at the foot of a screen in sight and in reach: toasts stand above it.</summary>
public sealed class KeptFree : Behaviour
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        OverlayHost.Current.Toasts.KeepFree(Owner, isSeen: true);
    }

    protected override void OnDisabled()
    {
        OverlayHost.Instance?.Toasts.KeepFree(Owner, isSeen: false);
        base.OnDisabled();
    }
}
