using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>What there is to tell of single athletes: great days, injuries, returns.</summary>
internal sealed class AthleteStories(LeagueWorld world, Records records)
{
    private const int LongStreak = 3;
    private const int ManyTouchdowns = 3;
    private const int ManyTouchdownPasses = 5;
    private const int ManyFieldGoals = 5;
    private const int LongFieldGoal = 57;

    private static readonly string[] _ordinals =
        ["", "First", "Second", "Third", "Fourth", "Fifth", "Sixth", "Seventh", "Eighth", "Ninth", "Tenth"];

    private static readonly string[] _parts = ["ankle", "hamstring", "shoulder", "knee", "calf", "wrist", "back"];

    public IEnumerable<Story> Performance(Athlete athlete, AthleteLine line, ScheduleGame game)
    {
        Club club = world.Club(athlete.Club);
        string opponent = world.Club(club.Code == game.HomeTeam ? game.AwayTeam : game.HomeTeam).Nickname;
        foreach (Feat feat in Feat.All)
        {
            if (Yards(athlete, line, feat, club, opponent) is { } story)
                yield return story;
        }
        if (line.Touchdowns >= ManyTouchdowns)
        {
            yield return Tell($"{athlete.LastName} scores {line.Touchdowns} times",
                $"The {opponent} had no answer to {athlete.Name}, who reached the end zone {line.Touchdowns} times.");
        }
        if (line.PassingTouchdowns >= ManyTouchdownPasses)
        {
            yield return Tell($"{line.PassingTouchdowns} touchdown passes for {athlete.LastName}",
                $"{athlete.Name} threw for {line.PassingYards} yards and {line.PassingTouchdowns} touchdowns against the {opponent}.");
        }
        if (line.LongestFieldGoal >= LongFieldGoal)
        {
            yield return Tell($"{athlete.LastName} hits from {line.LongestFieldGoal}",
                $"{athlete.Name}’s {line.LongestFieldGoal} yard field goal against the {opponent} cleared the bar with room to spare.");
        }
        else if (line.FieldGoals >= ManyFieldGoals)
        {
            yield return Tell($"{line.FieldGoals} field goals for {athlete.LastName}",
                $"When the {club.Nickname} stalled, {athlete.Name} scored: {line.FieldGoals} kicks went through against the {opponent}.");
        }

        Story Tell(string title, string content) => new(title, content, athlete.Club, athlete);
    }

    public Story Return(Athlete athlete) => new(
        $"{athlete.LastName} cleared to play again",
        $"{athlete.Name} took part in the whole practice. The {world.Club(athlete.Club).Nickname} expect him back for their next game.",
        athlete.Club, athlete);

    public Story Absence(Injury injury, ScheduleGame game)
    {
        Athlete athlete = injury.Athlete;
        string team = world.Club(athlete.Club).Nickname;
        string part = _parts[(game.GlobalGameID + athlete.Number) % _parts.Length];
        const int month = 4;
        int games = injury.WeeksOut;
        (string title, string outlook) = games switch
        {
            0 => ($"{athlete.LastName} questionable after leaving early", "The team calls it a precaution, and he may well play next time"),
            1 => ($"{athlete.LastName} to miss the next game", "He will sit out one game"),
            < month => ($"{team} without {athlete.LastName} for {games} games", $"He is expected back after {games} games"),
            month => ($"{team} lose {athlete.LastName} for a month", "He goes on injured reserve for four games"),
            _ => ($"{athlete.LastName} placed on injured reserve", $"He will miss {games} games"),
        };
        return new Story(title, $"{athlete.Name} left the game with a sore {part}. {outlook}.", athlete.Club, athlete);
    }

    private Story? Yards(Athlete athlete, AthleteLine line, Feat feat, Club club, string opponent)
    {
        int yards = feat.Of(line);
        int streak = records.Streak(athlete.ZarnId, feat);
        bool best = records.IsBest(club.Code, feat, yards);
        string day = $"{athlete.Name} {feat.Verb} {yards} yards{Scores(line)} against the {opponent}.";
        if (streak >= LongStreak)
        {
            string count = streak < _ordinals.Length ? _ordinals[streak] : $"{streak}th";
            return new($"{count} {feat.Great}-yard game in a row for {athlete.LastName}",
                $"{day} No defense has held him below {feat.Great} since the streak began.", club.Code, athlete);
        }
        if (yards < feat.Rare)
            return null;
        string title = best
            ? $"{athlete.LastName}’s {yards} yards are a {club.Nickname} season best"
            : $"{athlete.LastName} {feat.Verb} {yards} yards";
        return new(title, day, club.Code, athlete);
    }

    private static string Scores(AthleteLine line) => (line.Touchdowns + line.PassingTouchdowns) switch
    {
        0 => "",
        1 => " and a touchdown",
        int touchdowns => $" and {touchdowns} touchdowns",
    };
}
