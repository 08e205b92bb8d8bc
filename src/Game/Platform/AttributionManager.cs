using Zarn.Online;

namespace Zarn.Platform;

/// <summary>Where the player came from. So far it tells nobody.</summary>
public sealed class AttributionManager : IOnlineManager
{
    /// <summary>Begins to tell, as far as the player has agreed. Nobody waits for it.</summary>
    public void Start()
    {
    }
}
