using Zarn.Online;

namespace Zarn.Platform;

/// <summary>Where the player came from.</summary>
public interface IAttributionManager : IOnlineManager;
