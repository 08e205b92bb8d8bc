using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Writes the league's news from what happened in its games, and from nothing else.</summary>
internal sealed class Reporter(LeagueWorld world, Records records)
{
    /// <summary>News ids are the game's number and one more digit, so that they stay the same when a season is replayed.</summary>
    private const int MostOfOneGame = 10;

    private static readonly string[] _ordinals =
        ["", "First", "Second", "Third", "Fourth", "Fifth", "Sixth", "Seventh", "Eighth", "Ninth", "Tenth"];

    private static readonly string[] _parts = ["ankle", "hamstring", "shoulder", "knee", "calf", "wrist", "back"];

    private readonly List<NewsItem> _news = [];

    /// <summary>Newest first.</summary>
    public IEnumerable<NewsItem> News => _news.AsEnumerable().Reverse();

    public void Report(
        ScheduleGame game, PlayedGame played, IReadOnlyDictionary<Guid, AthleteLine> lines,
        IEnumerable<Injury> hurt, IEnumerable<Athlete> back, DateTime ended)
    {
        Story[] stories =
        [
            .. back.Where(athlete => athlete.HasCards).Select(Return),
            .. game.SeasonType == SeasonType.PRE ? [] : Performances(game, lines),
            .. hurt.Where(injury => injury.Athlete.HasCards).Select(injury => Absence(injury, game)),
            .. game.SeasonType == SeasonType.PRE ? [] : GameStories.Of(game, played, world, records),
        ];
        foreach ((int number, Story story) in stories.TakeLast(MostOfOneGame).Index())
        {
            _news.Add(new NewsItem
            {
                NewsId = (game.GlobalGameID * MostOfOneGame) + number,
                Title = story.Title,
                Content = story.Content,
                Team = story.Club,
                ZarnId = story.Athlete?.ZarnId ?? Guid.Empty,
                Updated = ended,
            });
        }
    }

    private IEnumerable<Story> Performances(ScheduleGame game, IReadOnlyDictionary<Guid, AthleteLine> lines)
    {
        foreach ((Guid id, AthleteLine line) in lines)
        {
            Athlete athlete = world.Athlete(id);
            Club club = world.Club(athlete.Club);
            Club opponent = world.Club(club.Code == game.HomeTeam ? game.AwayTeam : game.HomeTeam);
            foreach (Feat feat in Feat.All)
            {
                int yards = feat.Of(line);
                int streak = records.Streak(id, feat);
                bool best = records.IsBest(club.Code, feat, yards);
                string day = $"{athlete.Name} {feat.Verb} {yards} yards{Scores(line)} against the {opponent.Nickname}";
                if (streak > 2)
                {
                    string count = streak < _ordinals.Length ? _ordinals[streak] : $"{streak}th";
                    yield return new($"{count} {feat.Great}-yard game in a row for {athlete.LastName}",
                        $"{day}. No defense has held him below {feat.Great} since the streak began.", club.Code, athlete);
                }
                else if (yards >= feat.Rare)
                {
                    yield return new(best ? $"{athlete.LastName}’s {yards} yards are a {club.Nickname} season best" : $"{athlete.LastName} {feat.Verb} {yards} yards",
                        $"{day}.", club.Code, athlete);
                }
            }
            const int manyTouchdowns = 3, manyPasses = 5, longKick = 57, manyKicks = 5;
            if (line.Touchdowns >= manyTouchdowns)
                yield return new($"{athlete.LastName} scores {line.Touchdowns} times", $"The {opponent.Nickname} had no answer to {athlete.Name}, who reached the end zone {line.Touchdowns} times.", club.Code, athlete);
            if (line.PassingTouchdowns >= manyPasses)
                yield return new($"{line.PassingTouchdowns} touchdown passes for {athlete.LastName}", $"{athlete.Name} {Feat.All[0].Verb} {line.PassingYards} yards and {line.PassingTouchdowns} touchdowns against the {opponent.Nickname}.", club.Code, athlete);
            if (line.LongestFieldGoal >= longKick)
                yield return new($"{athlete.LastName} hits from {line.LongestFieldGoal}", $"{athlete.Name}’s {line.LongestFieldGoal} yard field goal against the {opponent.Nickname} cleared the bar with room to spare.", club.Code, athlete);
            else if (line.FieldGoals >= manyKicks)
                yield return new($"{line.FieldGoals} field goals for {athlete.LastName}", $"When the {club.Nickname} stalled, {athlete.Name} scored: {line.FieldGoals} tries went through against the {opponent.Nickname}.", club.Code, athlete);
        }
    }

    private static string Scores(AthleteLine line) => (line.Touchdowns + line.PassingTouchdowns) switch
    {
        0 => "",
        1 => " and a touchdown",
        int touchdowns => $" and {touchdowns} touchdowns",
    };

    private Story Return(Athlete athlete)
    {
        Club club = world.Club(athlete.Club);
        return new($"{athlete.LastName} cleared to play again",
            $"{athlete.Name} took part in the whole practice. The {club.Nickname} expect him back for their next game.", club.Code, athlete);
    }

    private Story Absence(Injury injury, ScheduleGame game)
    {
        Athlete athlete = injury.Athlete;
        Club club = world.Club(athlete.Club);
        string part = _parts[(game.GlobalGameID + athlete.Number) % _parts.Length];
        const int month = 4;
        (string title, string outlook) = injury.WeeksOut switch
        {
            0 => ($"{athlete.LastName} questionable after leaving early", "The team calls it a precaution, and he may well play next time"),
            1 => ($"{athlete.LastName} to miss the next game", "He will sit out one game"),
            < month => ($"{club.Nickname} without {athlete.LastName} for {injury.WeeksOut} games", $"He is expected back after {injury.WeeksOut} games"),
            month => ($"{club.Nickname} lose {athlete.LastName} for a month", "He goes on injured reserve for four games"),
            _ => ($"{athlete.LastName} placed on injured reserve", $"He will miss {injury.WeeksOut} games"),
        };
        return new(title, $"{athlete.Name} left the game with a sore {part}. {outlook}.", club.Code, athlete);
    }
}
