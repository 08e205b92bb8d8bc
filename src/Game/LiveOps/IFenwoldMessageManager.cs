using Zarn.Online;

namespace Zarn.LiveOps;

/// <summary>Messages from the back office.</summary>
public interface IFenwoldMessageManager : IOnlineManager;
