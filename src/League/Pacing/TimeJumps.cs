using Zarn.League.Accounts;
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Notifications;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>Spares players the waiting: what nobody watches is over at once, and time jumps to just before the next kick-off.</summary>
internal sealed class TimeJumps(
    Database database, LeagueSeason season, ContestBook contests, Sessions sessions, Announcements announcements, LeagueClock clock, LeagueOptions options)
{
    /// <summary>Ends the running games if nobody who is signed in has a line-up in any of them.</summary>
    /// <returns>Whether there were any.</returns>
    public Task<bool> EndUnwatchedGames() => database.Write(db =>
    {
        DateTime now = clock.Now;
        List<Guid> players = sessions.SignedIn(db);
        if (options.Pace.LongestWait() is null || players.Count == 0)
            return false;
        HashSet<string> watched = [.. LineupBook.EventsOf(db, players).Select(contests.Find).OfType<Contest>().SelectMany(contest => contest.Games).Select(game => game.Id)];
        string[] running = [.. season.Running().Where(game => game.Ends > now).Select(game => game.Key)];
        if (running.Length == 0 || running.Any(watched.Contains))
            return false;
        // So long ago that their scores are known as well, and nothing keeps time from jumping.
        season.Shorten(db, running, now - ScoresArea.Delay);
        return true;
    });

    /// <summary>Jumps when nothing is on and the next kick-off is far away.</summary>
    public Task Jump() => database.Write(db =>
    {
        DateTime now = clock.Now;
        if (options.Pace.LongestWait() is not { } wait || season.Running().Length > 0
            || contests.Unfinished.Any(contest => contest.Kickoff <= now) || sessions.SignedIn(db).Count == 0)
            return;
        if (season.NextChange() is { } kickoff && kickoff - wait > now)
            announcements.Jump(db, kickoff - wait);
    });
}
