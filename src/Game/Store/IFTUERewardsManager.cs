using Zarn.Online;

namespace Zarn.Store;

/// <summary>Rewards that a player gets once.</summary>
public interface IFTUERewardsManager : IOnlineManager
{
    /// <summary>Whether the player is still to choose a team and to open the welcome pack.</summary>
    bool IsWelcomePackFTUEOfferApplicable { get; }

    /// <summary>Whether the starter pack is still to be had.</summary>
    bool IsIntroductionPackFTUEOfferApplicable { get; }
}
