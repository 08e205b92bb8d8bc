using Zarn.Online;

namespace Zarn.Store;

/// <summary>Rewards that a player gets once.</summary>
public interface IFTUERewardsManager : IOnlineManager;
