using Zarn.Engine;

namespace Zarn.UI.Overlays;

/// <summary>Has Escape do nothing while an element is shown.</summary>
internal sealed class NoWayBack : Behaviour
{
    /// <inheritdoc/>
    protected override void OnEnabled() => BackButtonManager.Current.Covers += 1;

    /// <inheritdoc/>
    protected override void OnDisabled() => BackButtonManager.Instance?.Covers -= 1;
}
