using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>What there is to tell of a game as a whole: who came back, who won at the last moment, who cannot lose.</summary>
internal static class GameStories
{
    private const int BigDeficit = 14;
    private const int BigWin = 31;
    private const int LastMinute = 60;
    private const int LongStreak = 4;

    public static IEnumerable<Story> Of(ScheduleGame game, PlayedGame played, LeagueWorld world, Records records)
    {
        int margin = played.HomeScore - played.AwayScore;
        if (margin == 0)
        {
            Club host = world.Club(game.HomeTeam), guest = world.Club(game.AwayTeam);
            yield return new($"{guest.Nickname} and {host.Nickname} can’t be parted",
                $"Not even overtime found a winner: {played.AwayScore}-{played.HomeScore}.", host.Code);
            yield break;
        }
        Club winner = world.Club(margin > 0 ? game.HomeTeam : game.AwayTeam);
        Club loser = world.Club(margin > 0 ? game.AwayTeam : game.HomeTeam);
        string score = $"{Math.Max(played.HomeScore, played.AwayScore)}-{Math.Min(played.HomeScore, played.AwayScore)}";
        int behind = played.Plays.Max(play => margin > 0 ? play.AwayScore - play.HomeScore : play.HomeScore - play.AwayScore);
        Play deciding = played.Plays.Last(play => play.IsScoringPlay);
        int secondsLeft = (deciding.TimeRemainingMinutes * 60) + deciding.TimeRemainingSeconds;
        int streak = records.Streak(winner.Code);

        if (game is { SeasonType: SeasonType.POST, Week: Calendar.PlayoffWeeks })
            yield return new($"{winner.Nickname} win the Crown match", $"{winner.Name} are champions after a {score} win over the {loser.Nickname}.", winner.Code);
        else if (game.SeasonType == SeasonType.POST)
            yield return new($"{winner.Nickname} send the {loser.Nickname} home", $"The {winner.Nickname} won {score} and play on.", winner.Code);
        else if (behind >= BigDeficit)
            yield return new($"{winner.Nickname} come back from {behind} down", $"The {loser.Nickname} led by {behind} points and lost all the same, {score}.", winner.Code);
        else if (played.Overtime)
            yield return new($"{winner.Nickname} win in overtime", $"It took more than sixty minutes to beat the {loser.Nickname} {score}.", winner.Code);
        else if (deciding.Quarter == GameState.LastQuarter && secondsLeft <= LastMinute && Math.Abs(margin) <= 7 && deciding.Team == winner.Code)
            yield return new($"{winner.Nickname} win it in the last minute", $"With {secondsLeft} seconds left the {winner.Nickname} scored once more against the {loser.Nickname}: {score}.", winner.Code);
        else if (Math.Abs(margin) >= BigWin)
            yield return new($"{winner.Nickname} run away from the {loser.Nickname}", $"It was never close at {world.Club(game.HomeTeam).Stadium}: {score}.", winner.Code);
        else if (streak >= LongStreak && game.SeasonType == SeasonType.REG)
            yield return new($"{streak} wins in a row for the {winner.Nickname}", $"The {loser.Nickname} could not stop them either, {score}.", winner.Code);
    }
}
