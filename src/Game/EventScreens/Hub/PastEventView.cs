using Zarn.Events;
using Zarn.SportsData.Schedules;

namespace Zarn.EventScreens.Hub;

/// <summary>What the player has played, a week at a time.</summary>
internal sealed class PastEventView : Element
{
    private readonly EventScreenServices _services;
    private readonly Action _upcoming;

    /// <param name="services">Where things are known.</param>
    /// <param name="upcoming">Leads to the events to register for.</param>
    public PastEventView(EventScreenServices services, Action upcoming)
    {
        (_services, _upcoming) = (services, upcoming);
        IReadOnlyList<WeekInfos> weeks = services.Weeks();
        EventWeekData[] played = [.. services.Events.AvailableEvents.Value.At(EventPanelLocation.Past).Select(static one => one.Week)];
        // A week is over with its last game, and that is the one whose end the player wants to see.
        Show(weeks, Math.Max(0, weeks.ToList().FindIndex(week => played.Contains(new EventWeekData(week)))));
    }

    /// <summary>Goes to a week. One that hasn't begun has nothing to show.</summary>
    public void SetWeekToView(WeekInfosBase week)
    {
        IReadOnlyList<WeekInfos> weeks = _services.Weeks();
        int wanted = weeks.ToList().FindIndex(one => new EventWeekData(one) == new EventWeekData(week));
        if (wanted >= 0)
            Show(weeks, wanted);
    }

    private void Show(IReadOnlyList<WeekInfos> weeks, int chosen) => Children = [new PastWeek(_services, weeks, chosen, week => Show(weeks, week), _upcoming)];
}
