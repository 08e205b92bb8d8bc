using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>
/// One year of football: its schedule, its games, and all that follows from them. A league that restarts tells it the same
/// games again, and it stands where it stood. Not for several threads at once.
/// </summary>
public sealed class Season
{
    private readonly LeagueWorld _world;
    private readonly ulong _seed;
    private readonly List<ScheduleGame> _schedule;
    private readonly Dictionary<string, GameScore> _finished = [];

    /// <summary>Who was fit at kick-off.</summary>
    private readonly Dictionary<string, (Athlete[] Away, Athlete[] Home)> _squads = [];
    private readonly Infirmary _infirmary;
    private readonly Records _records = new();
    private readonly Reporter _reporter;
    private readonly Forecast _forecast;
    private readonly HashSet<string> _eliminated = [];

    /// <param name="lastTable">Team codes in the order in which the last season ended; absent in the first year.</param>
    /// <param name="preseason">Whether the teams warm up first.</param>
    /// <param name="lastNews">What people still talk about, the newest first.</param>
    public Season(
        LeagueWorld world, int year, ulong seed, IReadOnlyList<string>? lastTable = null, bool preseason = true, IEnumerable<NewsItem>? lastNews = null)
        : this(world, year, seed, Announce(world, year, seed, lastTable, preseason), lastNews)
    {
    }

    /// <summary>Takes up a season whose games are known. Those that have begun or are over are told to it next.</summary>
    /// <param name="preview">What was written before its first game, when something was.</param>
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

    /// <summary>Rises whenever games were added to the schedule, also from one year to the next.</summary>
    public int Revision => (Year * (Calendar.PlayoffWeeks + 1)) + PlayoffRounds;

    /// <summary>In the order of kick-offs. The playoffs are added round by round.</summary>
    public IReadOnlyList<ScheduleGame> Schedule => _schedule;

    public bool Over => PlayoffRounds == Calendar.PlayoffWeeks && _schedule[^1].IsClosed;

    /// <summary>What is written before the first game.</summary>
    public IReadOnlyList<NewsItem> Preview { get; }

    /// <summary>Newest first.</summary>
    public IEnumerable<NewsItem> News => _reporter.News;

    /// <summary>Teams by their regular season, the best first: what the next season needs to know of this one.</summary>
    public IReadOnlyList<string> Table => [.. Standings(SeasonType.REG).Select(row => row.Team)];

    public IEnumerable<AthleteStatus> Statuses =>
        _world.Athletes.Select(athlete => new AthleteStatus(athlete.ZarnId, _infirmary.Status(athlete.ZarnId)));

    public ScheduleGame Game(string gameKey) => _schedule[Index(gameKey)];

    /// <summary>
    /// Kicks a game off. All games of earlier weeks must be finished; then it is the same game every time, also long afterwards.
    /// </summary>
    public PlayedGame Begin(string gameKey)
    {
        PlayedGame played = Kickoff(gameKey)();
        Start(gameKey);
        return played;
    }

    /// <summary>The same, but the game is played only by what this returns, which may run beside anything, and it isn't on before <see cref="Start"/>.</summary>
    public Func<PlayedGame> Kickoff(string gameKey)
    {
        int index = Index(gameKey);
        ScheduleGame game = _schedule[index];
        if (!_squads.TryGetValue(gameKey, out (Athlete[] Away, Athlete[] Home) squads))
            squads = _squads[gameKey] = ([.. _infirmary.Fit(game.AwayTeam)], [.. _infirmary.Fit(game.HomeTeam)]);
        return () => GameSimulator.Play(game.ToInfo(), squads.Away, squads.Home, Dice.Seed(_seed, gameKey));
    }

    /// <summary>Notes that a game has kicked off whose plays are known already.</summary>
    public void Start(string gameKey)
    {
        int index = Index(gameKey);
        if (_schedule[index].Status == ScheduleGame.Scheduled)
            _schedule[index] = _schedule[index] with { Status = ScheduleGame.InProgress };
    }

    /// <summary>Enters a game that was played to its end. The second time nothing happens.</summary>
    /// <param name="ended">Date of the news it makes.</param>
    /// <param name="written">What was written about it, when that is known already.</param>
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
        // Who has left the league since has no place in its books.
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
            // Who can play next time is no news where there is no next time.
            if (!PlaysOn(team, game))
                continue;
            back.AddRange(returning);
            hurt.AddRange(injured);
        }
        // The reporter remembers what he has seen, so he writes in any case.
        IReadOnlyList<NewsItem> news = _reporter.Report(game, played, lines, hurt, back, ended);
        news = written ?? news;
        _reporter.Print(news);
        if (!Over && _schedule.TrueForAll(one => one.IsClosed))
            AddPlayoffRound();
        return news;
    }

    /// <summary>Plays out everything that kicks off before a moment, without anybody watching.</summary>
    public void FinishUntil(DateTime moment)
    {
        TimeSpan length = TimeSpan.FromMinutes(15);
        while (_schedule.Find(game => !game.IsClosed && game.DateTimeUTC < moment) is { } next)
            Finish(Begin(next.GameKey), next.DateTimeUTC + length);
    }

    public IReadOnlyList<StandingsRow> Standings(SeasonType type) =>
        Seasons.Standings.Of(_world.Teams, [.. _schedule.Where(game => game.SeasonType == type && game.IsClosed).Select(Score)]);

    /// <summary>The score of a finished game; one without numbers before that.</summary>
    public GameScore Score(ScheduleGame game) => _finished.GetValueOrDefault(game.GameKey) ?? GameScore.Of(game, null, null);

    /// <summary>Expected points of everybody who has a card and a game in a week, by position, the best first.</summary>
    public IReadOnlyList<Projection> Projections(SeasonType type, int week) => Projections(type, week, Rehearsals(type, week)());

    /// <param name="expected">Points by athlete.</param>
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

    /// <summary>Whether a team has a game left, as the table stands.</summary>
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
