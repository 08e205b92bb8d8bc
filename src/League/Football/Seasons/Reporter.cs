using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Writes the league's news: before the first game which athletes to watch, and after each game what happened.</summary>
/// <param name="before">News of the last season, the newest first.</param>
internal sealed class Reporter(LeagueWorld world, Records records, IEnumerable<NewsItem> before)
{
    /// <summary>A news id is the game's number and one more digit, so that it is the same when the season is played again.</summary>
    private const int MostOfOneGame = 10;

    private readonly AthleteStories _athletes = new(world, records);
    private readonly GameStories _games = new(world, records);
    private readonly List<NewsItem> _news = [.. before.Reverse()];

    /// <summary>All news, the newest first.</summary>
    public IEnumerable<NewsItem> News => _news.AsEnumerable().Reverse();

    /// <summary>Adds news that was written earlier.</summary>
    public void Print(IEnumerable<NewsItem> news) => _news.AddRange(news);

    /// <summary>Writes the news about a game that has ended.</summary>
    /// <param name="hurt">New injuries of both sides.</param>
    /// <param name="back">The athletes who can play again.</param>
    public List<NewsItem> Report(
        ScheduleGame game, PlayedGame played, IReadOnlyDictionary<Guid, AthleteLine> lines,
        IEnumerable<Injury> hurt, IEnumerable<Athlete> back, DateTime ended)
    {
        List<Story> stories = [.. back.Where(athlete => athlete.HasCards).Select(_athletes.Return)];
        if (game.SeasonType != SeasonType.PRE)
            stories.AddRange(lines.SelectMany(line => _athletes.Performance(world.Athlete(line.Key), line.Value, game)));
        stories.AddRange(hurt.Where(injury => injury.Athlete.HasCards).Select(injury => _athletes.Absence(injury, game)));
        if (game.SeasonType != SeasonType.PRE && _games.Of(game, played) is { } story)
            stories.Add(story);
        return [.. stories.TakeLast(MostOfOneGame).Select((told, number) => new NewsItem
        {
            NewsId = (game.GlobalGameID * MostOfOneGame) + number,
            Title = told.Title,
            Content = told.Content,
            Team = told.Team,
            ZarnId = told.Athlete?.ZarnId ?? Guid.Empty,
            Updated = ended,
        })];
    }
}

/// <summary>A piece of news before it has got its id and date.</summary>
internal sealed record Story(string Title, string Content, string Team, Athlete? Athlete = null);
