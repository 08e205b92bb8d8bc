namespace Zarn.UI.Stadium;

/// <summary>Turns on all lights of the stadium while its element is visible, for celebrations. Beside other pages the stadium is dimmed.</summary>
internal sealed class AllLights : Behaviour
{
    protected override void OnEnabled() => HomeStadium.Instance?.Celebrates = true;

    protected override void OnDisabled() => HomeStadium.Instance?.Celebrates = false;
}
