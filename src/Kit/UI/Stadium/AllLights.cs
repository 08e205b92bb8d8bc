namespace Zarn.UI.Stadium;

/// <summary>Celebrates with all the light of the stadium, which is dimmed beside pages, for as long as an element is shown.</summary>
internal sealed class AllLights : Behaviour
{
    protected override void OnEnabled() => HomeStadium.Instance?.Celebrates = true;

    protected override void OnDisabled() => HomeStadium.Instance?.Celebrates = false;
}
