using Material.Icons;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Results.Claims;
using Zarn.SportsData.Schedules;
using Zarn.UI.Screens;

namespace Zarn.Results.Notifications;

/// <summary>
/// The notices about weeks with untaken rewards. Events of last season have no page any more, so their rewards are taken from here.
/// </summary>
public sealed class WeekClaimNotificationHandler(ClaimServices services, SportManager season) : NotificationHandlerBase(services.Events.Claims.PlayerClaims)
{
    private readonly HashSet<(int Week, Season SeasonType, Guid EventId)> _madeUp = [];

    /// <summary>Adds a notice for a week without rewards, for developers.</summary>
    public void DebugAddWeek(int week, Season weekSeason) => _madeUp.Add((week, weekSeason, Guid.Empty));

    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        Guid[] old = services.Events.FindOldRewards();
        IEnumerable<Notification> weeks =
            from one in services.Events.Claims.PlayerClaims.Value.Where(claim => claim is { State: ClaimState.Pending, Event: { } won } && !old.Contains(won.EventId))
                .Select(static claim => (claim.Event!.Week, claim.Event.SeasonType, claim.Event.EventId)).Concat(_madeUp)
            group one.EventId by (one.Week, one.SeasonType) into events
            let week = season.GetWeekInfosByWeek(events.Key.Week, events.Key.SeasonType)
            where week is not null
            select Of(new WeekInfosBase { SeasonYear = week.SeasonYear, Week = week.Week, Season = week.Season }, events.Distinct().Count());
        return old.Length == 0 ? weeks : weeks.Append(OfLastSeason(old));
    }

    private Notification Of(WeekInfosBase week, int events) =>
        Make(week, WeekLocalizationHelper.GetWeekLocalized(week.Week, week.Season), events, () => services.Events.Destinations.GoToWeek(week)) with
        {
            DebugText = $"Week {week.Week} is claimable! Season {week.Season:D}",
        };

    /// <summary>The notice for last season. It opens one event; when that is done, it comes again for the next.</summary>
    private Notification OfLastSeason(Guid[] events) =>
        Make("last season", Texts.Notification_LastSeason, events.Length, () => services.Events.Destinations.ClaimOldRewards(events[0]));

    private static Notification Make(object key, TextData time, int events, Action lead) =>
        new(key, time, Texts.Notification_EventsToClaim(events), static () => new NotificationIcon(MaterialIconKind.Gift)) { LeadsTo = lead };
}
