using Zarn.Online;

namespace Zarn.Platform;

/// <summary>Where the player came from.</summary>
public interface IAttributionManager : IOnlineManager
{
    /// <summary>Begins to tell, as far as the player has agreed. Nobody waits for it.</summary>
    void Start();
}
