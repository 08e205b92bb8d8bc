using Zarn.Online;

namespace Zarn.Store;

/// <summary>The player's inventory and the offers for it.</summary>
public interface ISecondaryStoreManager : IOnlineManager;
