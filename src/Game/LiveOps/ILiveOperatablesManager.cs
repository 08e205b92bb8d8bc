using Zarn.Online;

namespace Zarn.LiveOps;

/// <summary>Popups from the back office.</summary>
public interface ILiveOperatablesManager : IOnlineManager;
