using Zarn.Engine.Input;

namespace Zarn.UI.Overlays;

/// <summary>Makes Escape and all other keys do nothing while its element is visible.</summary>
internal sealed class NoWayBack : Behaviour
{
    private FocusScope? _focus;

    protected override void OnEnabled()
    {
        BackButtonManager.Current.Covers += 1;
        _focus = Owner.Add(new FocusScope());
    }

    protected override void OnDisabled()
    {
        BackButtonManager.Instance?.Covers -= 1;
        if (_focus is { } focus)
            Owner.Remove(focus);
    }
}
