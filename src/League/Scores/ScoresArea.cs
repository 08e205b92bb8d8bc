/*
 * Answers requests for a line-up's points and for an event's ranking, either a page of it or the
 * caller's own row. Live answers are worked out for Newest, a moment slightly behind the clock, so
 * that a play's points are held back for the delay. Own looks for a saved result first and turns
 * to the live ranking only without one. Unknown events and line-ups end in a refusal.
 */
using Zarn.League.Claims;
using Zarn.League.Events;
using Zarn.League.Hosting;
using Zarn.League.Lineups;
using Zarn.League.Personas;
using Zarn.League.Storage;

namespace Zarn.League.Scores;

/// <summary>Serves line-ups' points and events' rankings.</summary>
internal sealed class ScoresArea(
    ContestBook contests, DeckCounter decks, EventRankings rankings, PersonaBook personas, LeagueClock clock) : IArea
{
    /// <summary>How long after a play its points are told.</summary>
    public static readonly TimeSpan Delay = TimeSpan.FromSeconds(0.9);

    private const int LargestPage = 100;

    public string Tables => ContestEnds.Tables + EventRankings.Tables + ClaimCalls.Tables;

    public void Map(Routes routes)
    {
        RouteGroup scores = routes.Backend("deckscores", version: 2).AboutAnybody.UpToDate;
        // Both paths give the line-up of the caller's own profile; lineupId isn't read.
        foreach (string own in (string[])["events/{eventId}/deckscore", "live/events/{eventId}/decks/{lineupId}/deckscore"])
            scores.Get(own, (call, db) => Score(db, call.PathId("eventId"), call.ProfileId));
        foreach (string other in (string[])["events/{eventId}/profile/{profileId}/deckscore", "live/events/{eventId}/profile/{profileId}/deckscore"])
            scores.Get(other, (call, db) => Score(db, call.PathId("eventId"), call.PathId("profileId")));
        routes.Backend("leaderboard", version: 3).UpToDate.Get("events/{eventId}/positions", Page);
        routes.Backend("leaderboard", version: 2).UpToDate.Get("events/{eventId}/positions/profiles/me", Own);
    }

    private DateTime Newest => clock.Now - Delay;

    private DeckScore Score(Db db, Guid id, Guid profile)
    {
        Contest contest = contests.Find(id) ?? throw Refusal.Unknown("event");
        // The line-up book is asked first, then the rivals, whose line-ups are worked out from the
        // profile id. A profile that isn't in the ranking gets position 0.
        Lineup lineup = LineupBook.Find(db, id, profile) ?? rankings.LineupOf(db, contest, profile) ?? throw Refusal.Unknown("line-up");
        return decks.Count(contest, lineup, Newest, rankings.At(db, contest, Newest).Of(profile)?.Position ?? 0);
    }

    private object Page(Call call, Db db)
    {
        Contest contest = contests.Find(call.PathId("eventId")) ?? throw Refusal.Unknown("event");
        // The end is exclusive: start 100 without an end gives the rows with index 100 to 199. A
        // start past the last row gives an empty page, not a refusal.
        int start = call.QueryNumber("start", 0), end = call.QueryNumber("end", start + LargestPage);
        if (start < 0 || end < start || end - start > LargestPage)
            throw Refusal.Unreadable($"A page has at most {LargestPage} rows");
        Ranking ranking = rankings.At(db, contest, Newest);
        return new
        {
            IsLive = !contest.Over,
            Positions = LeaderboardEntry.Of(db, personas, contest.Id, ranking, [.. ranking.All.Skip(start).Take(end - start)]).Select(entry => entry.Told),
        };
    }

    private object Own(Call call, Db db)
    {
        Guid id = call.PathId("eventId");
        // The result is looked up before the event, so it can be told even if the event isn't
        // found.
        if (ContestEnds.ResultOf(db, id, call.ProfileId) is { } final)
            return final.Told;
        Contest contest = contests.Find(id) ?? throw Refusal.Unknown("event");
        Ranking ranking = rankings.At(db, contest, Newest);
        RankedDeck deck = ranking.Of(call.ProfileId) ?? throw Refusal.Unknown("line-up");
        // The whole ranking goes along with the single row, because the row also tells how many
        // take part.
        return (LeaderboardEntry.Of(db, personas, id, ranking, [deck]).Single() with { IsLive = true }).Told;
    }
}
