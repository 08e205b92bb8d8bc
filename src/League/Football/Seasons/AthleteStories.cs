/*
 * Turns an athlete's game or injury into news stories with a title, a sentence or two, his club
 * and himself. `Performance` compares his statistics with fixed limits and leaves the yardage news
 * to `Yards`, which also asks the season's records about streaks and bests. `Absence` picks its
 * words by the length of the injury and by what is left of the season. The class changes no state
 * of its own, so the same inputs and records give the same text.
 */
using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Writes news about single athletes: great games, injuries and returns.</summary>
internal sealed class AthleteStories(LeagueWorld world, Records records)
{
    /// <summary>
    /// All five limits are inclusive: a third great game in a row or a kick of exactly 57 yards is
    /// already news.
    /// </summary>
    private const int LongStreak = 3;
    private const int ManyTouchdowns = 3;
    private const int ManyTouchdownPasses = 5;
    private const int ManyFieldGoals = 5;
    private const int LongFieldGoal = 57;

    /// <summary>Injuries for news: those that cost one game at most, some games, and many.</summary>
    private static readonly string[]
        _scares = ["a sore ankle", "a tight hamstring", "a sore shoulder", "a bruised knee", "a cramp in his calf", "a jammed finger", "a stiff back"],
        _injuries = ["a sprained ankle", "a strained hamstring", "a sprained shoulder", "a sprained knee", "a strained calf", "a broken finger", "bruised ribs"],
        _severe = ["a broken ankle", "a torn hamstring", "a separated shoulder", "a torn knee ligament", "a torn calf muscle", "a broken wrist", "a herniated disc"];

    /// <summary>
    /// An iterator: nothing runs until the caller enumerates it, and the records are read only
    /// then. An athlete can get several stories from one game, one for each feat and one for his
    /// kicks.
    /// </summary>
    public IEnumerable<Story> Performance(Athlete athlete, AthleteLine line, ScheduleGame game)
    {
        Team team = world.Team(athlete.Club);
        // His club must be one of the two in this game, as a club that isn't the home team is
        // taken for the away team.
        string opponent = world.Team(team.Code == game.HomeTeam ? game.AwayTeam : game.HomeTeam).Nickname;
        Story[] yards = [.. Feat.All.Select(feat => Yards(athlete, line, feat, team, opponent)).OfType<Story>()];
        foreach (Story story in yards)
            yield return story;
        // News about his yards mentions the touchdowns too, so they need no story of their own.
        if (yards.Length == 0 && line.Touchdowns >= ManyTouchdowns)
        {
            yield return Tell($"{athlete.LastName} scores {line.Touchdowns} times",
                $"The {opponent} had no answer to {athlete.Name}, who reached the end zone {Numerals.Spelt(line.Touchdowns)} times.");
        }
        if (yards.Length == 0 && line.PassingTouchdowns >= ManyTouchdownPasses)
        {
            yield return Tell($"{line.PassingTouchdowns} touchdown passes for {athlete.LastName}",
                $"{athlete.Name} threw for {line.PassingYards} yards and {Numerals.Spelt(line.PassingTouchdowns)} touchdowns against the {opponent}.");
        }
        // A long kick takes precedence over many kicks: five field goals with a longest of 58 give
        // only the story about the 58 yards.
        if (line.LongestFieldGoal >= LongFieldGoal)
        {
            yield return Tell($"{athlete.LastName} hits from {line.LongestFieldGoal}",
                $"{athlete.Name}’s {line.LongestFieldGoal}-yard field goal against the {opponent} cleared the bar with room to spare.");
        }
        else if (line.FieldGoals >= ManyFieldGoals)
        {
            yield return Tell($"{line.FieldGoals} field goals for {athlete.LastName}",
                $"When the {team.Nickname} stalled, {athlete.Name} scored: {Numerals.Spelt(line.FieldGoals)} kicks went through against the {opponent}.");
        }

        Story Tell(string title, string content) => new(title, content, athlete.Club, athlete);
    }

    public Story Return(Athlete athlete) => new(
        $"{athlete.LastName} cleared to play again",
        $"{athlete.Name} took part in the whole practice. The {world.Team(athlete.Club).Nickname} expect him back for their next game.",
        athlete.Club, athlete);

    public Story Absence(Injury injury, ScheduleGame game)
    {
        Athlete athlete = injury.Athlete;
        string team = world.Team(athlete.Club).Nickname;
        const int month = 4;
        // `Infirmary.AfterGame` returns injuries with 0 here when nobody could replace the
        // athlete; he plays on, and the text calls it a precaution.
        int games = injury.WeeksOut;
        // Counted in weeks with the playoffs included: after week 10 of the regular season, 18 + 4
        // - 10 = 12 are left. In the preseason no injury reaches the limit, so none is told as the
        // end of a season.
        int gamesLeft = game.SeasonType switch
        {
            SeasonType.PRE => int.MaxValue,
            SeasonType.REG => Calendar.RegularWeeks + Calendar.PlayoffWeeks - game.Week,
            _ => Calendar.PlayoffWeeks - game.Week,
        };
        string[] kind = games switch { <= 1 => _scares, <= month => _injuries, _ => _severe };
        // Picked by remainder instead of by chance, so the same injury always reads the same. Game
        // 90 and shirt number 13 give 103 % 7 = 5, which is "a broken finger" for an absence of
        // two to four games.
        string hurt = kind[(game.GlobalGameID + athlete.Number) % kind.Length];
        (string title, string outlook) = games switch
        {
            0 => ($"{athlete.LastName} questionable after leaving early", "The team calls it a precaution, and he may well play next time"),
            1 => ($"{athlete.LastName} to miss the next game", "He will sit out one game"),
            _ when games >= gamesLeft => ($"{athlete.LastName} out for the season", "He will be back next year"),
            < month => ($"{team} without {athlete.LastName} for {games} games", $"He is expected back after {Numerals.Spelt(games)} games"),
            month => ($"{team} lose {athlete.LastName} for a month", "He goes on injured reserve for four games"),
            _ => ($"{athlete.LastName} placed on injured reserve", $"He will miss {Numerals.Spelt(games)} games"),
        };
        return new Story(title, $"{athlete.Name} left the game with {hurt}. {outlook}.", athlete.Club, athlete);
    }

    /// <summary>
    /// Gives the story for one kind of yards, or null. A streak comes first and needs no rare game:
    /// 310 passing yards make news as the third great game in a row, but not as the second, because
    /// 310 is below the 390 of `Rare`.
    /// </summary>
    private Story? Yards(Athlete athlete, AthleteLine line, Feat feat, Team team, string opponent)
    {
        int yards = feat.Of(line);
        // The yards aren't compared with `Great` here, so the records must already include this
        // game; otherwise a poor day could be told as part of a streak.
        int streak = records.Streak(athlete.ZarnId, feat);
        bool best = records.IsBest(team.Code, feat, yards);
        string day = $"{athlete.Name} {feat.Verb} {yards} yards{Scores(line)} against the {opponent}.";
        if (streak >= LongStreak)
        {
            return new($"{Numerals.Ordinal(streak)} {feat.Great}-yard game in a row for {athlete.LastName}",
                $"{day} Nobody has held him below {feat.Great} in {Numerals.Spelt(streak)} games.", team.Code, athlete);
        }
        // Comes before the question of the season's best, so a best below `Rare` stays untold.
        if (yards < feat.Rare)
            return null;
        return best
            ? new($"Season-best {yards} yards for {athlete.LastName}", $"{day} That is the best {feat.Noun} day for the {team.Nickname} this season.", team.Code, athlete)
            : new($"{athlete.LastName} {feat.Headline} {yards} yards", day, team.Code, athlete);
    }

    /// <summary>
    /// Thrown and own touchdowns count together: two passes and one run give " and three
    /// touchdowns". The leading space joins it to the word before.
    /// </summary>
    private static string Scores(AthleteLine line) => (line.Touchdowns + line.PassingTouchdowns) switch
    {
        0 => "",
        1 => " and a touchdown",
        int touchdowns => $" and {Numerals.Spelt(touchdowns)} touchdowns",
    };
}
