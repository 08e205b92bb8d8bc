/*
 * Finds at most one story in a finished game. `Of` tries the possible stories in a fixed order and
 * returns the first that fits: a tie, a playoff win, a comeback, overtime, a late winner, a big
 * win, and last a winning streak. The later checks rely on the earlier ones, since a winner exists
 * only once a tie is ruled out.
 */
using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Writes news about whole games: comebacks, late wins and winning streaks.</summary>
internal sealed class GameStories(LeagueWorld world, Records records)
{
    private const int BigDeficit = 14;
    private const int BigWin = 31;
    private const int OneScore = 8;
    private const int LastMinute = 60;
    private const int LongStreak = 4;

    /// <returns>Null when nothing about the game was special.</returns>
    public Story? Of(ScheduleGame game, PlayedGame played)
    {
        int margin = played.HomeScore - played.AwayScore;
        Team home = world.Team(game.HomeTeam), away = world.Team(game.AwayTeam);
        if (margin == 0)
        {
            return new Story($"{away.Nickname} and {home.Nickname} can’t be parted",
                $"Not even overtime found a winner: {played.AwayScore}-{played.HomeScore}.", home.Code);
        }
        (Team winner, string loser) = margin > 0 ? (home, away.Nickname) : (away, home.Nickname);
        string team = winner.Nickname;
        string score = $"{Math.Max(played.HomeScore, played.AwayScore)}-{Math.Min(played.HomeScore, played.AwayScore)}";
        if (game.SeasonType == SeasonType.POST)
        {
            return game.Week == Calendar.PlayoffWeeks
                ? Tell($"{team} win the Crown match", $"{winner.Name} are champions after a {score} win over the {loser}.")
                : Tell($"{team} send the {loser} home", $"The {team} won {score} and play on.");
        }
        // The winner's largest deficit. The sign turns the difference to the winner's view: if the
        // away team wins after trailing 0-14, (0 - 14) * -1 = 14, which is just enough for a
        // comeback. There must be at least one play, or `Max` throws.
        int behind = played.Plays.Max(play => (play.AwayScore - play.HomeScore) * Math.Sign(margin));
        if (behind >= BigDeficit)
            return Tell($"{team} come back from {behind} down", $"The {loser} led by {behind} points and lost all the same, {score}.");
        if (played.Overtime)
            return Tell($"{team} win in overtime", $"It took more than sixty minutes to beat the {loser} {score}.");
        if (Math.Abs(margin) <= OneScore && WonInLastMinute(played, winner.Code) is { } seconds)
        {
            string when = seconds switch { 0 => "as time ran out", 1 => "with a second to play", _ => $"with {Numerals.Spelt(seconds)} seconds to play" };
            return Tell(seconds == 0 ? $"{team} win it on the last play" : $"{team} win it in the last minute",
                $"The {team} took the lead {when} and beat the {loser} {score}.");
        }
        if (Math.Abs(margin) >= BigWin)
            return Tell($"{team} run away from the {loser}", $"It was never close at {home.Stadium}: {score}.");
        // The text counts this win in the streak, so the records must include the game by now.
        int streak = records.Streak(winner.Code);
        return streak >= LongStreak
            ? Tell($"{streak} wins in a row for the {team}", $"The {loser} could not stop them either, {score}.")
            : null;

        Story Tell(string title, string content) => new(title, content, winner.Code);
    }

    /// <summary>The seconds that were left when the winner took the lead for good; null when that wasn't in the last minute.</summary>
    private static int? WonInLastMinute(PlayedGame played, string winner)
    {
        bool home = winner == played.Info.Home;
        // The last play after which the winner was tied or behind. Leads that were lost again
        // before it don't count.
        Play? behind = played.Plays.LastOrDefault(play => home ? play.HomeScore <= play.AwayScore : play.AwayScore <= play.HomeScore);
        // The play that brought the final lead. Without an earlier tie or deficit the search
        // starts from 0 and finds the first play.
        Play ahead = played.Plays.First(play => play.PlaySeq > (behind?.PlaySeq ?? 0));
        int seconds = (ahead.TimeRemainingMinutes * LastMinute) + ahead.TimeRemainingSeconds;
        // Exactly 1:00 on the clock still counts, as 60 seconds; the last minute of an earlier
        // quarter doesn't.
        return ahead.Quarter == GameState.LastQuarter && seconds <= LastMinute ? seconds : null;
    }
}
