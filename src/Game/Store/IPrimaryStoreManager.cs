using Zarn.Online;

namespace Zarn.Store;

/// <summary>Buying with real money.</summary>
public interface IPrimaryStoreManager : IOnlineManager;
