using Zarn.Online;

namespace Zarn.Store;

/// <summary>Turning cards to dust and levelling them up.</summary>
public interface ICraftManager : IOnlineManager;
