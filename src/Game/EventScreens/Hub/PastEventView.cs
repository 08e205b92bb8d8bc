using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.SportsData.Schedules;

namespace Zarn.EventScreens.Hub;

/// <summary>The player's past events, a week at a time. It moves on to newer weeks by itself unless the player has chosen one.</summary>
internal sealed class PastEventView : Element
{
    private readonly EventScreenServices _services;
    private readonly Action _upcoming;
    // The latest week that has had rewards to take since the player opened the list, or since the last event has ended.
    private WeekInfos? _rewarded;
    private int _over;
    private IReadOnlyList<WeekInfos>? _weeks;
    private WeekInfos? _chosen;

    /// <param name="services">What the event screens need.</param>
    /// <param name="upcoming">Opens the list of upcoming events.</param>
    public PastEventView(EventScreenServices services, Action upcoming)
    {
        (_services, _upcoming) = (services, upcoming);
        Follow(services.Events.AvailableEvents, _ => Show());
        Follow(services.Claims.PlayerClaims, _ => Show());
    }

    /// <summary>The week that is shown; null before the first week of a season.</summary>
    public WeekInfos? Week { get; private set; }

    /// <summary>Shows a week. Does nothing for one that hasn't begun.</summary>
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
        // From a page that covers the menu, such as that of the rewards, the player comes back to the same list.
        if (FindAbove<MainMenu>() is not { ActiveInTree: false })
            _rewarded = null;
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
        // Choosing the latest week is the same as choosing none: the view goes on to the next week by itself.
        if (latest?.IsSameWeek(_chosen) == true)
            _chosen = null;
        WeekInfos? week = weeks.FirstOrDefault(week => week.IsSameWeek(_chosen)) ?? latest;
        if (_weeks is not null && weeks.SequenceEqual(_weeks) && week == Week)
            return;
        (_weeks, Week) = (weeks, week);
        Children = [new PastWeek(_services, weeks, Math.Max(0, weeks.ToList().IndexOf(week!)), chosen => Choose(weeks[chosen]), _upcoming)];
    }

    /// <summary>
    /// The week to show first: the latest one with untaken rewards, else the latest in which the player has played. Not simply the current week,
    /// because a new one begins as soon as the last game ends. When the last reward of a week is taken, that week stays until there is a new
    /// result.
    /// </summary>
    private WeekInfos? GetLatest(IReadOnlyList<WeekInfos> weeks)
    {
        PlayerClaim[] waiting = [.. _services.Claims.PlayerClaims.Value.Where(static claim => claim.State == ClaimState.Pending)];
        EventWeekData[] played = [.. _services.Events.AvailableEvents.Value.At(EventPanelLocation.Past).Select(static one => one.Week)];
        if (played.Length != _over)
            _rewarded = null;
        _over = played.Length;
        _rewarded = weeks.FirstOrDefault(week => week == _rewarded || Array.Exists(waiting, claim => IsFrom(claim, week)));
        return _rewarded
            ?? weeks.FirstOrDefault(week => played.Contains(new EventWeekData(week)))
            ?? (weeks is [var last, ..] ? last : null);
    }

    /// <summary>Whether a claim was won in a week. It doesn't hold the year, but it can't be older than its week.</summary>
    private static bool IsFrom(PlayerClaim claim, WeekInfos week) =>
        claim.Event is { } won && (won.Week, won.SeasonType) == (week.Week, week.Season) && claim.CreatedAt >= week.StartDate;
}
