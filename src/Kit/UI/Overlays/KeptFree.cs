namespace Zarn.UI.Overlays;

/// <summary>Keeps toasts off an element at the bottom of a screen: they stand above it.</summary>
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
