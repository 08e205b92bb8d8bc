using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.SportsData.Schedules;

namespace Zarn.EventScreens.Hub;

/// <summary>What the player has played, a week at a time. It goes on with the season unless the player has chosen a week.</summary>
internal sealed class PastEventView : Element
{
    private readonly EventScreenServices _services;
    private readonly Action _upcoming;
    private IReadOnlyList<WeekInfos>? _weeks;
    private WeekInfos? _chosen;

    /// <param name="services">Where things are known.</param>
    /// <param name="upcoming">Leads to the events to register for.</param>
    public PastEventView(EventScreenServices services, Action upcoming)
    {
        (_services, _upcoming) = (services, upcoming);
        Follow(services.Events.AvailableEvents, _ => Show());
        Follow(services.Claims.PlayerClaims, _ => Show());
    }

    /// <summary>The week that is shown; absent before the first of a season.</summary>
    public WeekInfos? Week { get; private set; }

    /// <summary>Goes to a week. One that hasn't begun has nothing to show.</summary>
    public void SetWeekToView(WeekInfosBase week)
    {
        if (_services.Weeks().FirstOrDefault(week.IsSameWeek) is { } wanted)
            Choose(wanted);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _services.ConnectionNotices?.TellWeakConnection(this, isSeen: true);
    }

    protected override void OnDisabled()
    {
        _services.ConnectionNotices?.TellWeakConnection(this, isSeen: false);
        base.OnDisabled();
    }

    private void Choose(WeekInfos week)
    {
        _chosen = week;
        Show();
    }

    private void Show()
    {
        IReadOnlyList<WeekInfos> weeks = _services.Weeks();
        WeekInfos? latest = GetLatest(weeks);
        // Whoever looks at the latest one wants to see what comes next, however he got there.
        if (latest?.IsSameWeek(_chosen) == true)
            _chosen = null;
        WeekInfos? week = weeks.FirstOrDefault(week => week.IsSameWeek(_chosen)) ?? latest;
        if (_weeks is not null && weeks.SequenceEqual(_weeks) && week == Week)
            return;
        (_weeks, Week) = (weeks, week);
        Children = [new PastWeek(_services, weeks, Math.Max(0, weeks.ToList().IndexOf(week!)), chosen => Choose(weeks[chosen]), _upcoming)];
    }

    /// <summary>Where something is to be taken, else where the player has played last: a week is over with its last game, and that is the one whose end he wants to see.</summary>
    private WeekInfos? GetLatest(IReadOnlyList<WeekInfos> weeks)
    {
        PlayerClaim[] waiting = [.. _services.Claims.PlayerClaims.Value.Where(static claim => claim.State == ClaimState.Pending)];
        HashSet<EventWeekData> played = [.. _services.Events.AvailableEvents.Value.At(EventPanelLocation.Past).Select(static one => one.Week)];
        return weeks.FirstOrDefault(week => Array.Exists(waiting, claim => IsFrom(claim, week)))
            ?? weeks.FirstOrDefault(week => played.Contains(new EventWeekData(week)))
            ?? (weeks is [var last, ..] ? last : null);
    }

    /// <summary>Claims don't tell the year, but none is older than its week.</summary>
    private static bool IsFrom(PlayerClaim claim, WeekInfos week) =>
        claim.Event is { } won && (won.Week, won.SeasonType) == (week.Week, week.Season) && claim.CreatedAt >= week.StartDate;
}
