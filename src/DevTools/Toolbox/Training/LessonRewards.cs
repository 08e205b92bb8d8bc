using Zarn.Ftue;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>What newcomers get for what they are led through, and whether they can still have it.</summary>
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

    /// <summary>The reward; absent where there is none.</summary>
    /// <param name="rewards">All rewards that there are once.</param>
    /// <param name="type">What it is for.</param>
    /// <param name="team">Whose welcome pack; the others are the same for all.</param>
    public static StoreOffer? GetFtueRewardForTutorial(this FTUERewardsManager rewards, TutorialType type, TeamId team = TeamId.None) =>
        _offers.GetValueOrDefault(type)?.Invoke(rewards, team);

    public static bool IsFtueRewardApplicableForTutorial(this FTUERewardsManager rewards, TutorialType type) =>
        type == TutorialType.WelcomePack ? rewards.WelcomePack == FirstReward.Open : rewards.IsApplicable(rewards.GetFtueRewardForTutorial(type));

    /// <summary>Whether a lesson of the training camp still pays.</summary>
    public static bool HasTrainingCampRewardApplicable(this FTUERewardsManager rewards) =>
        _offers.Keys.Any(type => type.GetTrainingCampIndex() > 0 && rewards.IsFtueRewardApplicableForTutorial(type));

    /// <summary>Whether anything still does.</summary>
    public static bool HasFtueRewardApplicable(this FTUERewardsManager rewards) => _offers.Keys.Any(rewards.IsFtueRewardApplicableForTutorial);

    private static Func<FTUERewardsManager, TeamId, StoreOffer?> OfCamp(TutorialType type) => (rewards, _) => rewards.GetTrainingCampFTUEOffer(type.GetTrainingCampIndex());
}
