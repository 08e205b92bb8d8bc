using Zarn.EventScreens;

namespace Zarn.Ftue.Camp;

/// <summary>Offers lessons in the menu, each on the tab that it is about.</summary>
/// <param name="services">What they need of the rest of the game.</param>
/// <param name="drills">All lessons.</param>
/// <param name="open">Opens a lesson.</param>
internal sealed class LessonOffers(EventScreenServices services, IReadOnlyList<Drill> drills, Action<TutorialType> open)
{
    /// <summary>
    /// The next lesson of all, for the list of upcoming events. It may be about another tab; the lessons are numbered, and this way none is
    /// left out.
    /// </summary>
    public ButtonBase? AtUpcomingEvents() => Find(drills.Select(static drill => drill.Kind));

    /// <summary>The lesson about live games, for the list of the player's own events.</summary>
    public ButtonBase? AtMyEvents() => Find(TutorialType.LiveGameplay);

    public ButtonBase? AtCollection() => Find(TutorialType.CardCollection);

    /// <summary>The first of these lessons whose reward can still be had; null when there is none.</summary>
    private FtueEventPanel? Find(params IEnumerable<TutorialType> among)
    {
        TrainingCamp camp = new(services.FirstRewards, drills);
        return camp.GetNext(among) is { } next
            ? new FtueEventPanel(next, DrillState.Next, services.PrizesOf(camp.GetReward(next)!), isAlone: true) { Press = () => open(next.Kind) }
            : null;
    }
}
