using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>
/// One year of football: its schedule, its games, and all that follows from them. A league that restarts tells it the same games again,
/// which brings it back to the same state. Not thread-safe.
/// </summary>
public sealed class Season
{
    private readonly LeagueWorld _world;
    private readonly ulong _seed;
    private readonly List<ScheduleGame> _schedule;
    private readonly Dictionary<string, GameScore> _finished = [];

    /// <summary>The athletes who could play at kick-off, by game.</summary>
    private readonly Dictionary<string, (Athlete[] Away, Athlete[] Home)> _squads = [];
    private readonly Infirmary _infirmary;
    private readonly Records _records = new();
    private readonly Reporter _reporter;
    private readonly Forecast _forecast;
    private readonly HashSet<string> _eliminated = [];

    /// <param name="lastTable">Team codes by the final table of the last season; null in the first year.</param>
    /// <param name="preseason">Whether there are preseason games.</param>
    /// <param name="lastNews">News of the last season, the newest first.</param>
    public Season(
        LeagueWorld world, int year, ulong seed, IReadOnlyList<string>? lastTable = null, bool preseason = true, IEnumerable<NewsItem>? lastNews = null)
        : this(world, year, seed, Announce(world, year, seed, lastTable, preseason), lastNews)
    {
    }

    /// <summary>Continues a season whose schedule is known. The games that have begun or ended must be told to it next.</summary>
    /// <param name="preview">The news from before its first game, if it was saved.</param>
    public Season(
        LeagueWorld world, int year, ulong seed, IEnumerable<ScheduleGame> schedule, IEnumerable<NewsItem>? lastNews, IReadOnlyList<NewsItem>? preview = null)
    {
        _world = world;
        _seed = seed;
        Year = year;
        _infirmary = new Infirmary(world);
        _reporter = new Reporter(world, _records, lastNews ?? []);
        _forecast = new Forecast(world, _infirmary, _records, seed);
        _schedule = [.. schedule];
        Preview = preview ?? [.. Seasons.Preview.Of(world, _schedule, year)];
        _reporter.Print(Preview);
    }

    public int Year { get; }

    /// <summary>Rises whenever games are added to the schedule, also from one year to the next.</summary>
    public int Revision => (Year * (Calendar.PlayoffWeeks + 1)) + PlayoffRounds;

    /// <summary>In the order of kick-offs. Playoff games are added round by round.</summary>
    public IReadOnlyList<ScheduleGame> Schedule => _schedule;

    public bool Over => PlayoffRounds == Calendar.PlayoffWeeks && _schedule[^1].IsClosed;

    /// <summary>The news from before the first game.</summary>
    public IReadOnlyList<NewsItem> Preview { get; }

    /// <summary>All news, the newest first.</summary>
    public IEnumerable<NewsItem> News => _reporter.News;

    /// <summary>The codes of the teams by their regular season, the best first. The next season is planned from it.</summary>
    public IReadOnlyList<string> Table => [.. Standings(SeasonType.REG).Select(row => row.Team)];

    public IEnumerable<AthleteStatus> Statuses =>
        _world.Athletes.Select(athlete => new AthleteStatus(athlete.ZarnId, _infirmary.Status(athlete.ZarnId)));

    public ScheduleGame Game(string gameKey) => _schedule[Index(gameKey)];

    /// <summary>
    /// Starts a game and returns all of its plays. All games of earlier weeks must be finished. Then the result is the same every time,
    /// also long afterwards.
    /// </summary>
    public PlayedGame Begin(string gameKey)
    {
        PlayedGame played = Kickoff(gameKey)();
        Start(gameKey);
        return played;
    }

    /// <summary>
    /// The same in two steps: the function that this returns plays the game, on any thread, and <see cref="Start"/> then marks it as
    /// begun.
    /// </summary>
    public Func<PlayedGame> Kickoff(string gameKey)
    {
        int index = Index(gameKey);
        ScheduleGame game = _schedule[index];
        if (!_squads.TryGetValue(gameKey, out (Athlete[] Away, Athlete[] Home) squads))
            squads = _squads[gameKey] = ([.. _infirmary.Fit(game.AwayTeam)], [.. _infirmary.Fit(game.HomeTeam)]);
        return () => GameSimulator.Play(game.ToInfo(), squads.Away, squads.Home, Dice.Seed(_seed, gameKey));
    }

    /// <summary>Marks a game as begun whose plays are known already.</summary>
    public void Start(string gameKey)
    {
        int index = Index(gameKey);
        if (_schedule[index].Status == ScheduleGame.Scheduled)
            _schedule[index] = _schedule[index] with { Status = ScheduleGame.InProgress };
    }

    /// <summary>Adds the result of a game that has ended. A second call for the same game does nothing.</summary>
    /// <param name="ended">The date of its news.</param>
    /// <param name="written">The news about it, if it was saved before.</param>
    /// <returns>The news of the game.</returns>
    public IReadOnlyList<NewsItem> Finish(PlayedGame played, DateTime ended, IReadOnlyList<NewsItem>? written = null)
    {
        int index = Index(played.Info.GameKey);
        if (_schedule[index].IsClosed)
            return [];
        ScheduleGame game = _schedule[index] = _schedule[index] with
        {
            Status = ScheduleGame.Ended(played.Overtime),
        };
        _finished.Add(game.GameKey, GameScore.Of(game, played.AwayScore, played.HomeScore));
        // Athletes who have left the league since are left out.
        Dictionary<Guid, AthleteLine> lines = AthleteLine.Of(played).Where(line => _world.Find(line.Key) is not null).ToDictionary();
        if (game.SeasonType != SeasonType.PRE)
            _records.Add(game, played, lines, _world);
        if (game.SeasonType == SeasonType.POST)
            _eliminated.Add(played.HomeScore > played.AwayScore ? game.AwayTeam : game.HomeTeam);
        List<Athlete> back = [];
        List<Injury> hurt = [];
        foreach (string team in (ReadOnlySpan<string>)[game.AwayTeam, game.HomeTeam])
        {
            (IReadOnlyList<Athlete> returning, IReadOnlyList<Injury> injured) = _infirmary.AfterGame(team, played.Injuries);
            // For a team without another game, it doesn't matter who can play again.
            if (!PlaysOn(team, game))
                continue;
            back.AddRange(returning);
            hurt.AddRange(injured);
        }
        // Called even when the news is known: the reporter remembers games for later news.
        IReadOnlyList<NewsItem> news = _reporter.Report(game, played, lines, hurt, back, ended);
        news = written ?? news;
        _reporter.Print(news);
        if (!Over && _schedule.TrueForAll(one => one.IsClosed))
            AddPlayoffRound();
        return news;
    }

    /// <summary>Plays all games that kick off before a moment to their end.</summary>
    public void FinishUntil(DateTime moment)
    {
        TimeSpan length = TimeSpan.FromMinutes(15);
        while (_schedule.Find(game => !game.IsClosed && game.DateTimeUTC < moment) is { } next)
            Finish(Begin(next.GameKey), next.DateTimeUTC + length);
    }

    public IReadOnlyList<StandingsRow> Standings(SeasonType type) =>
        Seasons.Standings.Of(_world.Teams, [.. _schedule.Where(game => game.SeasonType == type && game.IsClosed).Select(Score)]);

    /// <summary>The score of a finished game; one without points before that.</summary>
    public GameScore Score(ScheduleGame game) => _finished.GetValueOrDefault(game.GameKey) ?? GameScore.Of(game, null, null);

    /// <summary>The points that each athlete with a card can expect in a week, by position, the best first.</summary>
    public IReadOnlyList<Projection> Projections(SeasonType type, int week) => Projections(type, week, Rehearsals(type, week)());

    /// <param name="expected">Expected points by athlete.</param>
    public IReadOnlyList<Projection> Projections(SeasonType type, int week, IReadOnlyDictionary<Guid, double> expected) =>
        _forecast.Of(Week(type, week), expected);

    /// <inheritdoc cref="Forecast.Prepare"/>
    public Func<Dictionary<Guid, double>> Rehearsals(SeasonType type, int week) => _forecast.Prepare(Week(type, week));

    private static List<ScheduleGame> Announce(LeagueWorld world, int year, ulong seed, IReadOnlyList<string>? lastTable, bool preseason)
    {
        IEnumerable<Team> table = lastTable?.Select(world.Team)
            ?? world.Teams.OrderByDescending(team => world.Squad(team.Code).Sum(athlete => athlete.Ratings.Overall));
        List<ScheduleGame> schedule = ScheduleMaker.Make(year, [.. table], new Dice(Dice.Seed(seed, $"schedule {year}")));
        if (!preseason)
            schedule.RemoveAll(game => game.SeasonType == SeasonType.PRE);
        return schedule;
    }

    private IEnumerable<ScheduleGame> Week(SeasonType type, int week) => _schedule.Where(game => game.SeasonType == type && game.Week == week);

    private int PlayoffRounds => _schedule[^1] is { SeasonType: SeasonType.POST, Week: int round } ? round : 0;

    /// <summary>Whether the team has another game this season, as far as the table tells.</summary>
    private bool PlaysOn(string team, ScheduleGame last) => last switch
    {
        { SeasonType: SeasonType.POST } => !Over && !_eliminated.Contains(team),
        { SeasonType: SeasonType.REG, Week: Calendar.RegularWeeks } => Playoffs.Qualified([.. Table.Select(_world.Team)]).Any(one => one.Code == team),
        _ => true,
    };

    private void AddPlayoffRound()
    {
        int round = PlayoffRounds + 1;
        IReadOnlyList<Pairing> games = Playoffs.Round(round, [.. Table.Select(_world.Team)], _eliminated);
        _schedule.AddRange(ScheduleMaker.Week(Year, SeasonType.POST, round, games));
    }

    private int Index(string gameKey)
    {
        int index = _schedule.FindIndex(game => game.GameKey == gameKey);
        return index >= 0 ? index : throw new KeyNotFoundException($"The season has no game {gameKey}.");
    }
}
