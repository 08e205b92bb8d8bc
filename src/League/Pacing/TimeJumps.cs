using Zarn.League.Accounts;
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Notifications;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>
/// Shortens players' waiting: games that nobody watches end at once, and league time jumps to shortly before the next kick-off.
/// </summary>
internal sealed class TimeJumps(
    Database database, LeagueSeason season, ContestBook contests, Attendance attendance, Announcements announcements, LeagueClock clock, LeagueOptions options)
{
    /// <summary>Ends the running games if no player who is there has a line-up in any of them.</summary>
    /// <returns>Whether games were ended.</returns>
    public Task<bool> EndUnwatchedGames() => database.Write(db =>
    {
        DateTime now = clock.Now;
        List<Guid> players = attendance.Present(db);
        if (options.Pace.LongestWait() is null || players.Count == 0)
            return false;
        HashSet<string> watched = [.. LineupBook.EventsOf(db, players).Select(contests.Find).OfType<Contest>().SelectMany(contest => contest.Games).Select(game => game.Id)];
        string[] running = [.. season.Running().Where(game => game.Ends > now).Select(game => game.Key)];
        if (running.Length == 0 || running.Any(watched.Contains))
            return false;
        // Ended so far in the past that their points are told already, and time can jump at once.
        season.Shorten(db, running, now - ScoresArea.Delay);
        return true;
    });

    /// <summary>Jumps if somebody is there, nothing is being played and the next kick-off is far away.</summary>
    public Task Jump() => database.Write(db =>
    {
        DateTime now = clock.Now;
        if (options.Pace.LongestWait() is not { } wait || season.Running().Length > 0
            || contests.Unfinished.Any(contest => contest.Kickoff <= now) || attendance.Present(db).Count == 0)
            return;
        if (season.NextChange() is { } kickoff && kickoff - wait > now)
            announcements.Jump(db, kickoff - wait);
    });
}
