/*
 * Supplies what MailArea leaves open for popups: the shipped ones, the list route, the change of
 * state and the form in which a popup is told. Changing and telling both pass the saved state
 * through At first, so a pause that has ended counts as over.
 */
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.BackOffice;

/// <summary>Serves the popups.</summary>
internal sealed class PopupsArea(ShippedPopups shipped, LeagueClock clock, LeagueOptions options) : MailArea<Popup, PopupState>("popup", options)
{
    protected override IEnumerable<Popup> Own(Db db, Guid profile) => shipped.For(db, profile);

    protected override void MapLists(RouteGroup group, string start, Func<Call, Guid> player) => group.Get(start, (call, db) =>
    {
        Guid profile = player(call);
        // The limit counts only popups that pass the filter. One whose displays are used up is
        // still listed, with a RemainingCount of 0.
        return Sorted(db, profile)
            .Where(popup => popup.IsOpen(clock.Now) && Book.StateOf(db, profile, popup).Status != PopupStatus.Completed)
            .Take(call.QueryNumber("limit", Page.Usual))
            .Select(popup => Tell(db, profile, popup, call.Query("language")))
            .ToArray();
    });

    /// <summary>
    /// At must come before Change: with 3 displays and a pause that is over, the next display
    /// counts as 1 and starts a new pause.
    /// </summary>
    protected override PopupState Change(Popup mail, PopupState state, string status) =>
        state.At(clock.Now).Change(MailStatus.Read<PopupStatus>(status), mail.Rest, clock.Now);

    protected override object Tell(Db db, Guid profile, Popup mail, string? language)
    {
        // This reset is only for the answer and isn't saved here.
        PopupState state = Book.StateOf(db, profile, mail).At(clock.Now);
        (object data, string spoken) = mail.In(language);
        // Order is the place among all the player's popups, including closed and completed ones,
        // so a list can have gaps.
        return new
        {
            mail.Id,
            mail.CampaignId,
            mail.Version,
            mail.GroupId,
            mail.StartDateTime,
            mail.EndDateTime,
            FatigueSeconds = mail.Rest?.TotalSeconds,
            mail.FatigueCount,
            mail.Type,
            Language = spoken,
            state.Status,
            state.DisplayedLast,
            state.DisplayCount,
            state.CompletedLast,
            state.CompleteCount,
            state.LastReset,
            state.NextReset,
            RemainingCount = mail.FatigueCount is { } most ? Math.Max(0, most - state.DisplayCount) : (int?)null,
            Order = Sorted(db, profile).FindIndex(one => one.Id == mail.Id && one.CampaignId == mail.CampaignId),
            Data = data,
        };
    }

    /// <summary>
    /// Popups equal in both priorities keep the order of Everything.
    /// </summary>
    private List<Popup> Sorted(Db db, Guid profile) => [.. Everything(db, profile).OrderBy(popup => (popup.PriorityCampaign, popup.PriorityPopup))];
}
