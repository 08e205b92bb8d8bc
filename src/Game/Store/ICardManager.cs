using Zarn.Online;

namespace Zarn.Store;

/// <summary>Cards made from the catalog.</summary>
public interface ICardManager : IOnlineManager;
