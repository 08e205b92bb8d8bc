using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Writes the league's news: before the first game who to watch, and then what happened.</summary>
/// <param name="before">News of the last season, the newest first.</param>
internal sealed class Reporter(LeagueWorld world, Records records, IEnumerable<NewsItem> before)
{
    /// <summary>News ids are the game's number and one more digit, so that they stay the same when a season is replayed.</summary>
    private const int MostOfOneGame = 10;

    private readonly AthleteStories _athletes = new(world, records);
    private readonly GameStories _games = new(world, records);
    private readonly List<NewsItem> _news = [.. before.Reverse()];

    /// <summary>Newest first.</summary>
    public IEnumerable<NewsItem> News => _news.AsEnumerable().Reverse();

    /// <summary>Prints what was written before.</summary>
    public void Print(IEnumerable<NewsItem> news) => _news.AddRange(news);

    /// <summary>Writes about a game that is over.</summary>
    /// <param name="hurt">New injuries of both sides.</param>
    /// <param name="back">Who can play again.</param>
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

/// <summary>Something worth telling, before it is printed.</summary>
internal sealed record Story(string Title, string Content, string Team, Athlete? Athlete = null);
