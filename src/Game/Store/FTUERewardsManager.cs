namespace Zarn.Store;

/// <summary>Rewards that a player gets once. So far there are none.</summary>
internal sealed class FTUERewardsManager : IFTUERewardsManager
{
    public bool IsWelcomePackFTUEOfferApplicable => false;

    public bool IsIntroductionPackFTUEOfferApplicable => false;
}
