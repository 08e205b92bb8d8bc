using Zarn.EventScreens;

namespace Zarn.Ftue.Camp;

/// <summary>Offers lessons in the menu, on the tabs that they are about.</summary>
/// <param name="services">What they need of the rest of the game.</param>
/// <param name="drills">All lessons.</param>
/// <param name="open">Opens one.</param>
internal sealed class LessonOffers(EventScreenServices services, IReadOnlyList<Drill> drills, Action<TutorialType> open)
{
    /// <summary>The next one, over the events to register for, wherever it plays: each tells its number, and none is left out.</summary>
    public ButtonBase? AtUpcomingEvents() => Find(drills.Select(static drill => drill.Kind));

    /// <summary>What one can do during a game, over one's own events.</summary>
    public ButtonBase? AtMyEvents() => Find(TutorialType.LiveGameplay);

    public ButtonBase? AtCollection() => Find(TutorialType.CardCollection);

    /// <summary>The first of some whose reward is still to be had.</summary>
    private FtueEventPanel? Find(params IEnumerable<TutorialType> among)
    {
        TrainingCamp camp = new(services.FirstRewards, drills);
        return camp.GetNext(among) is { } next
            ? new FtueEventPanel(next, DrillState.Next, services.PrizesOf(camp.GetReward(next)!), isAlone: true) { Press = () => open(next.Kind) }
            : null;
    }
}
