using Zarn.Ftue;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>The rewards for the tutorial's parts, and whether the player can still get them.</summary>
public static class LessonRewards
{
    private static readonly Dictionary<TutorialType, Func<FTUERewardsManager, TeamId, StoreOffer?>> _offers = new()
    {
        [TutorialType.WelcomePack] = static (rewards, team) => rewards.GetWelcomePackFTUEOffer(team),
        [TutorialType.LineupBuilder] = OfCamp(TutorialType.LineupBuilder),
        [TutorialType.LiveGameplay] = OfCamp(TutorialType.LiveGameplay),
        [TutorialType.CardCollection] = OfCamp(TutorialType.CardCollection),
        [TutorialType.EventRegistration] = OfCamp(TutorialType.EventRegistration),
        [TutorialType.BeatTheTarget] = OfCamp(TutorialType.BeatTheTarget),
        [TutorialType.IntroductionOffer] = static (rewards, _) => rewards.GetIntroductionPackFTUEOffer(),
        [TutorialType.LinkAccount] = static (rewards, _) => rewards.GetConnectionIncentiveFTUEOffer(),
    };

    public static bool HasRewardForTutorial(TutorialType type) => _offers.ContainsKey(type);

    /// <summary>The reward for a part of the tutorial; null when it has none.</summary>
    /// <param name="rewards">All one-time rewards.</param>
    /// <param name="type">The part of the tutorial.</param>
    /// <param name="team">The team of the welcome pack. The other rewards are the same for all teams.</param>
    public static StoreOffer? GetFtueRewardForTutorial(this FTUERewardsManager rewards, TutorialType type, TeamId team = TeamId.None) =>
        _offers.GetValueOrDefault(type)?.Invoke(rewards, team);

    public static bool IsFtueRewardApplicableForTutorial(this FTUERewardsManager rewards, TutorialType type) =>
        type == TutorialType.WelcomePack ? rewards.WelcomePack == FirstReward.Open : rewards.IsApplicable(rewards.GetFtueRewardForTutorial(type));

    /// <summary>Whether the player can still get a reward for any lesson of the training camp.</summary>
    public static bool HasTrainingCampRewardApplicable(this FTUERewardsManager rewards) =>
        _offers.Keys.Any(type => type.GetTrainingCampIndex() > 0 && rewards.IsFtueRewardApplicableForTutorial(type));

    /// <summary>Whether the player can still get any reward.</summary>
    public static bool HasFtueRewardApplicable(this FTUERewardsManager rewards) => _offers.Keys.Any(rewards.IsFtueRewardApplicableForTutorial);

    private static Func<FTUERewardsManager, TeamId, StoreOffer?> OfCamp(TutorialType type) => (rewards, _) => rewards.GetTrainingCampFTUEOffer(type.GetTrainingCampIndex());
}
