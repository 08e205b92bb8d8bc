namespace Zarn.Store;

/// <summary>Rewards that a player gets once. Does nothing so far.</summary>
internal sealed class FTUERewardsManager : IFTUERewardsManager;
