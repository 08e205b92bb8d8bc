using Zarn.Online;

namespace Zarn.LiveOps;

/// <summary>Maintenance and forced updates.</summary>
public interface IRemoteSwitchManager : IOnlineManager;
