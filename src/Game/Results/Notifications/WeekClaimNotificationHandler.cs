using Material.Icons;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.SportsData.Schedules;
using Zarn.Store;

namespace Zarn.Results.Notifications;

/// <summary>Weeks whose events have rewards that nobody has taken yet.</summary>
public sealed class WeekClaimNotificationHandler(IClaimManager claims, SportManager season, IWays ways) : NotificationHandlerBase(claims.PlayerClaims)
{
    public override IEnumerable<Notification> GetAssociatedNotifications() =>
        from claim in claims.PlayerClaims.Value
        where claim.State == ClaimState.Pending
        let about = claim.Event
        where about is not null
        group about.EventId by (about.Week, about.SeasonType) into events
        let week = season.GetWeekInfosByWeek(events.Key.Week, events.Key.SeasonType)
        where week is not null
        select Of(new WeekInfosBase { SeasonYear = week.SeasonYear, Week = week.Week, Season = week.Season }, events.Distinct().Count());

    private Notification Of(WeekInfosBase week, int events) =>
        new(week, WeekLocalizationHelper.GetWeekLocalized(week.Week, week.Season), Texts.Notification_EventsToClaim(events), static () => new NotificationIcon(MaterialIconKind.Gift))
        {
            LeadsTo = () => ways.GoToWeek(week),
        };
}
