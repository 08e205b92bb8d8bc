namespace Zarn.Platform;

/// <summary>Where the player came from. So far it tells nobody.</summary>
internal sealed class AttributionManager : IAttributionManager
{
    public void Start()
    {
    }
}
