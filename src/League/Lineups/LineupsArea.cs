/*
 * Maps the line-up requests of clients to the classes that carry them out. Registrations
 * registers, withdraws and redeems, Sideline handles swaps, modifiers and coach boosters, and
 * LineupBook reads what is saved. Line-ups go out in the form that EventLineup gives them.
 */
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Lineups;

/// <summary>The routes with which players register and change line-ups, and take their cards back.</summary>
internal sealed class LineupsArea(
    Registrations registrations, Sideline sideline, ContestBook contests, IOtherLineups others, LeagueSeason season) : IArea
{
    public string Tables => LineupBook.Tables;

    public void Map(Routes routes)
    {
        RouteGroup events = routes.Backend("events").UpToDate;
        events.Get("events/lineups", (call, db) => Told(LineupBook.OfYear(db, call.ProfileId, season.Week.Year)));
        // Looks up each week separately, so the line-ups come in the order in which the weeks were
        // asked for.
        events.Ask("events/lineups/weekly", (call, db) => Told(call.Body<WeeksWanted>().Weeks
            .SelectMany(week => LineupBook.OfWeek(db, call.ProfileId, new SeasonWeek(week.SeasonYear, week.SeasonType, week.SeasonWeek)))));
        events.Get("events/{eventId}/lineups/profiles", Others);
        events.Post("events/{eventId}/lineups/register", Register);
        events.Post("events/{eventId}/lineups/swap", (call, db) =>
            EventLineup.Of(sideline.Swap(db, call.ProfileId, call.PathId("eventId"), call.Body<SwapsWanted>().Swaps)));
        // Takes no event, because it redeems all the player's finished line-ups at once. They are
        // marked as redeemed, so a second call returns no cards.
        events.Post("events/lineups/redeem", (call, db) =>
        {
            (Guid[] finished, Dictionary<Guid, int> cards) = registrations.Redeem(db, call.ProfileId);
            return new { EventIds = finished, RedeemedCards = cards };
        });
        events.Post("events/{eventId}/modifiers", (call, db) => Modify(call, db, mayBeFree: false));
        // Only this version heeds the Free flag of a modifier; the first one ignores it even when
        // it is sent.
        routes.Backend("events", version: 2).UpToDate.Post("events/{eventId}/modifiers", (call, db) => Modify(call, db, mayBeFree: true));
        events.Post("events/{eventId}/games/{gameId}/coachbooster", (call, db) =>
            EventLineup.Of(sideline.Boost(db, call.ProfileId, call.PathId("eventId"), call.Path("gameId"))));
    }

    private object Register(Call call, Db db)
    {
        Registration wanted = call.Body<Registration>();
        Guid contest = call.PathId("eventId");
        // A registration without any cards means withdrawal. A single benched card is enough to
        // make it a registration, which is then checked against the event's slots.
        if (wanted.ActiveSlots.Length + wanted.BenchedSlots.Length > 0)
            return EventLineup.Of(registrations.Register(db, call.ProfileId, contest, wanted.ActiveSlots, wanted.BenchedSlots));
        registrations.Withdraw(db, call.ProfileId, contest);
        return Answer.Done;
    }

    private object Modify(Call call, Db db, bool mayBeFree)
    {
        Guid contest = call.PathId("eventId");
        ModifierWanted[] wanted = call.Body<ModifiersWanted>().Modifiers;
        if (wanted.Length == 0)
            throw Refusal.Unreadable("There is no modifier in the list");
        // The empty list has been refused above, so the loop runs at least once and replaces this
        // null. Modifiers are applied in the order of the list, and the answer is the line-up from
        // the last call.
        Lineup lineup = null!;
        foreach (ModifierWanted one in wanted)
            lineup = sideline.Modify(db, call.ProfileId, contest, one.ModifierId, one.SlotId, mayBeFree && one.Free);
        return EventLineup.Of(lineup);
    }

    /// <summary>The line-ups of some managers, players or rivals. Those without a line-up are left out.</summary>
    private object Others(Call call, Db db)
    {
        Guid id = call.PathId("eventId");
        // An id that can't be read becomes the empty one instead of failing the whole request. A
        // missing list becomes an empty array, not null, because LineupBook.Of takes null to mean
        // all players.
        Guid[] profiles = [.. (call.QueryList("profileIds") ?? []).Select(text => Guid.TryParse(text, out Guid profile) ? profile : Guid.Empty)];
        IEnumerable<Lineup> lineups = LineupBook.Of(db, id, profiles);
        // Saved line-ups are told even when the event can't be found any more, but rivals'
        // line-ups need the event itself.
        if (contests.Find(id) is { } contest)
            lineups = lineups.Concat(profiles.Select(profile => others.LineupOf(db, contest, profile)).OfType<Lineup>());
        return Told(lineups);
    }

    private static object Told(IEnumerable<Lineup> lineups) => new { PlayerLineups = lineups.Select(lineup => EventLineup.Of(lineup)) };

    private sealed record WeeksWanted(Week[] Weeks);

    [Name]
    private sealed record Week(int SeasonWeek, int SeasonYear, SeasonType SeasonType);

    private sealed record Registration(Slot[] ActiveSlots, Slot[] BenchedSlots);

    private sealed record SwapsWanted(Swap[] Swaps);

    private sealed record ModifiersWanted(ModifierWanted[] Modifiers);

    private sealed record ModifierWanted(Guid ModifierId, int SlotId, bool Free = false);
}
