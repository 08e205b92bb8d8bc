using Zarn.EventScreens;

namespace Zarn.Ftue.Camp;

/// <summary>Offers lessons in the menu, on the tabs that they are about.</summary>
/// <param name="services">What they need of the rest of the game.</param>
/// <param name="drills">All lessons.</param>
/// <param name="open">Opens one.</param>
internal sealed class LessonOffers(EventScreenServices services, IReadOnlyList<Drill> drills, Action<TutorialType> open)
{
    /// <summary>How one begins, over the events to register for. Each tells its number in the training camp, so they come in that order.</summary>
    public ButtonBase? AtUpcomingEvents() =>
        Find(TutorialType.LineupBuilder, TutorialType.LiveGameplay, TutorialType.EventRegistration, TutorialType.BeatTheTarget);

    /// <summary>What one can do during a game, over one's own events.</summary>
    public ButtonBase? AtMyEvents() => Find(TutorialType.LiveGameplay);

    public ButtonBase? AtCollection() => Find(TutorialType.CardCollection);

    /// <summary>The first of some whose reward is still to be had.</summary>
    private FtueEventPanel? Find(params TutorialType[] among)
    {
        TrainingCamp camp = new(services.FirstRewards, drills);
        return camp.GetNext(among) is { } next
            ? new FtueEventPanel(next, DrillState.Next, services.PrizesOf(camp.GetReward(next)!), isAlone: true) { Press = () => open(next.Kind) }
            : null;
    }
}
