using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Rankings;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>
/// The current season. A game is simulated whole at its kick-off and saved; nothing that changes later, such as an athlete's ratings,
/// can change it. Thread-safe.
/// </summary>
internal sealed class LeagueSeason(LeagueWorld world, LeagueOptions options, LeagueClock clock, Database database) : IDisposable
{
    public const string Tables = """
        create table if not exists seasons (year integer primary key, seed integer not null);
        """;

    /// <summary>How many pieces of news from the last season are shown in the next.</summary>
    private const int NewsThatLasts = 30;

    /// <summary>Guards the fields below. Never held across an await.</summary>
    private readonly Lock _turn = new();

    /// <summary>Games that have kicked off: this week's, and older ones that somebody has asked for.</summary>
    private readonly Dictionary<string, GameRun> _runs = [];

    /// <summary>Games that haven't kicked off, but of which a test has written plays already.</summary>
    private readonly Dictionary<string, GameRun> _scripts = [];

    private readonly SemaphoreSlim _playing = new(1, 1);
    private Season _season = null!;
    private SeasonWeek _week;

    /// <summary>How many games of the schedule have been saved.</summary>
    private int _announced;

    /// <summary>Games that have ended and whose news hasn't been saved yet.</summary>
    private readonly List<(string Game, IReadOnlyList<NewsItem> News)> _unkept = [];

    /// <summary>Rings when the plays of a running game change, by a test or because the rest is told at once.</summary>
    public Bell Changed { get; } = new();

    /// <summary>The current week. It lasts until <see cref="GoOn"/>.</summary>
    public SeasonWeek Week
    {
        get
        {
            lock (_turn)
                return _week;
        }
    }

    /// <summary>The latest kick-off so far; null before the year's first, and before the season is open.</summary>
    public DateTime? LatestKickoff
    {
        get
        {
            lock (_turn)
                return _season?.Schedule.LastOrDefault(game => game.Status != ScheduleGame.Scheduled)?.DateTimeUTC;
        }
    }

    /// <summary>The last game of the last year; null in the first year.</summary>
    public ScheduleGame? LastFinal { get; private set; }

    /// <summary>Continues the season from what was saved. A new league begins with this year's season.</summary>
    public void Open(Db db)
    {
        (int Year, long Seed)? kept = db.First<(int, long)?>($"select year, seed from seasons order by year desc limit 1", row => (row.Int(0), row.Long(1)));
        if (kept is not { } known)
        {
            // A new league begins just before the regular season, without a preseason.
            var first = new Season(world, SeasonRanking.YearOf(clock.Now), (ulong)options.Seed, preseason: false);
            Keep(db, first, options.Seed, []);
            Begin(first, null);
            return;
        }
        Dictionary<string, NewsItem[]> news = NewsArchive.Of(db, known.Year);
        var season = new Season(
            world, known.Year, (ulong)known.Seed, GameArchive.Schedule(db, known.Year, world), NewsArchive.OfLastYear(db, known.Year),
            news.GetValueOrDefault(NewsArchive.Preview));
        NewsArchive.Keep(db, known.Year, NewsArchive.Preview, season.Preview);
        Begin(season, GameArchive.Results(db, known.Year - 1, clock.Now, world).LastOrDefault()?.Game);
        DateTime now = clock.Now;
        foreach ((string key, GameRun? run) in GameArchive.Runs(db, known.Year, world))
        {
            if (run is null)
                options.Log($"Game {key} can't be read and is played again.");
            else
                Resume(db, run, now, news.GetValueOrDefault(key));
        }
    }

    /// <summary>Reads something from the season. The function must not change the season, nor keep a reference to it.</summary>
    public T Read<T>(Func<Season, T> look)
    {
        lock (_turn)
            return look(_season);
    }

    /// <summary>Every finished game of this year or the last one, in the order of kick-offs.</summary>
    public IReadOnlyList<FinishedGame> Results(Db db, int year) => year == Week.Year
        ? Read(now => now.Schedule.Where(game => game.IsClosed).Select(game => new FinishedGame(game, now.Score(game))).ToArray())
        : GameArchive.Results(db, year, clock.Now, world);

    /// <summary>A game that has kicked off; null for others, and for games that have been deleted.</summary>
    public GameRun? Run(string gameKey)
    {
        lock (_turn)
        {
            if (_runs.TryGetValue(gameKey, out GameRun? run))
                return run;
            if (_season.Schedule.Any(game => game.GameKey == gameKey && game.Status == ScheduleGame.Scheduled))
                return null;
        }
        if (database.Read(db => GameArchive.Run(db, gameKey, world)) is not { } old)
            return null;
        lock (_turn)
            return _runs.TryAdd(gameKey, old) ? old : _runs[gameKey];
    }

    /// <summary>Starts and ends the games of the current week that are due, and brings schedule, tables and news up to date.</summary>
    /// <returns>Whether the whole week is over.</returns>
    public async Task<bool> PlayUntil(DateTime moment)
    {
        await _playing.WaitAsync();
        try
        {
            // A new round of the playoffs must be saved before its games begin.
            await KeepUp();
            GameRun[] kickedOff = KickOff(moment);
            if (kickedOff.Length > 0)
            {
                // Saved before anybody is told of it: after a crash the game might turn out differently.
                await database.Write(db => Array.ForEach(kickedOff, run => GameArchive.Keep(db, run)));
                lock (_turn)
                {
                    foreach (GameRun run in kickedOff)
                    {
                        _season.Start(run.Key);
                        _runs[run.Key] = run;
                    }
                }
            }
            bool weekOver = Finish(moment);
            await KeepUp();
            return weekOver;
        }
        finally
        {
            _playing.Release();
        }
    }

    /// <summary>
    /// Goes on to the next week or, after the last one, to the next year's season. The old season's games can still be read for a year.
    /// </summary>
    public void GoOn(Db db)
    {
        lock (_turn)
        {
            if (!_season.Over)
            {
                SeasonWeek week = SeasonWeek.Of(_season.Schedule.First(game => !game.IsClosed));
                db.WhenDone(() => Begin(week));
                return;
            }
            int year = _season.Year + 1;
            long seed = db.Count($"select seed from seasons order by year desc limit 1");
            NewsItem[] news = [.. _season.News.Take(NewsThatLasts)];
            ScheduleGame final = _season.Schedule[^1];
            var next = new Season(world, year, (ulong)seed, _season.Table, lastNews: news);
            Keep(db, next, seed, news);
            GameArchive.Forget(db, before: _season.Year);
            db.WhenDone(() => Begin(next, final));
        }
    }

    /// <summary>Games that have kicked off and haven't ended.</summary>
    public GameRun[] Running()
    {
        lock (_turn)
            return [.. _season.Schedule.Where(game => game.Status == ScheduleGame.InProgress).Select(game => _runs.GetValueOrDefault(game.GameKey)).OfType<GameRun>()];
    }

    /// <summary>When the next game kicks off or ends; null when that depends on a test.</summary>
    public DateTime? NextChange()
    {
        lock (_turn)
        {
            DateTime? kickoff = _season.Schedule.FirstOrDefault(game => game.Status == ScheduleGame.Scheduled)?.DateTimeUTC;
            DateTime? end = Running().Min(run => run.Ends);
            return kickoff is null || end < kickoff ? end : kickoff;
        }
    }

    /// <summary>Lets running games end at once: all plays that are left are told at the given moment.</summary>
    public void Shorten(Db db, IReadOnlyCollection<string> gameKeys, DateTime now)
    {
        GameRun[] games;
        lock (_turn)
            games = [.. gameKeys.Select(game => _runs[game])];
        Change(db, [.. games.Select(game => game.Shorten(now))]);
    }

    /// <summary>Adds a play to a game that a test writes.</summary>
    public void Tell(Db db, TimedPlay play)
    {
        GameRun game;
        lock (_turn)
            game = _runs.GetValueOrDefault(play.GameKey) ?? _scripts.GetValueOrDefault(play.GameKey) ?? new GameRun(_season.Game(play.GameKey), [], []);
        Change(db, [game.Add(play)]);
    }

    public void Dispose() => _playing.Dispose();

    private void Change(Db db, GameRun[] games)
    {
        Array.ForEach(games, game => GameArchive.Keep(db, game));
        db.WhenDone(() =>
        {
            lock (_turn)
                Array.ForEach(games, game => (_runs.ContainsKey(game.Key) ? _runs : _scripts)[game.Key] = game);
            Changed.Ring();
        });
    }

    private static void Keep(Db db, Season season, long seed, IReadOnlyList<NewsItem> lastNews)
    {
        NewsArchive.Open(db, season.Year, season.Preview, lastNews);
        db.Run($"insert into seasons (year, seed) values ({season.Year}, {seed})");
        GameArchive.Announce(db, season.Schedule);
    }

    private void Begin(Season season, ScheduleGame? lastFinal)
    {
        lock (_turn)
        {
            _season = season;
            _week = SeasonWeek.Of(season.Schedule[0]);
            _announced = season.Schedule.Count;
            LastFinal = lastFinal;
            _runs.Clear();
            _scripts.Clear();
        }
    }

    private void Begin(SeasonWeek week)
    {
        lock (_turn)
        {
            _week = week;
            KeepWeek();
        }
    }

    /// <summary>Adds a saved game to the season. The newest one decides which week it is.</summary>
    private void Resume(Db db, GameRun run, DateTime now, NewsItem[]? written)
    {
        lock (_turn)
        {
            if (_season.Game(run.Key).DateTimeUTC > now)
            {
                _scripts[run.Key] = run;
                return;
            }
            _season.Start(run.Key);
            if (run.Ends <= now)
                NewsArchive.Keep(db, _season.Year, run.Key, _season.Finish(run.Played, run.Ends.Value, written));
            _week = run.Week;
            _runs[run.Key] = run;
            KeepWeek();
        }
    }

    /// <summary>Forgets the games of other weeks. They can be read from the database again.</summary>
    private void KeepWeek()
    {
        foreach (GameRun old in _runs.Values.Where(run => run.Week != _week).ToArray())
            _runs.Remove(old.Key);
    }

    private IEnumerable<ScheduleGame> Open() => _season.Schedule.Where(game => !game.IsClosed && SeasonWeek.Of(game) == _week);

    /// <summary>Simulates the games that are due, outside the lock so that nobody has to wait.</summary>
    private GameRun[] KickOff(DateTime moment)
    {
        (ScheduleGame Game, Func<PlayedGame> Play)[] due;
        lock (_turn)
        {
            ScheduleGame[] missing = [.. Open().Where(game => game.DateTimeUTC <= moment && !_runs.ContainsKey(game.GameKey))];
            foreach (ScheduleGame game in missing.Where(game => _scripts.ContainsKey(game.GameKey)))
            {
                _season.Start(game.GameKey);
                _scripts.Remove(game.GameKey, out GameRun? script);
                _runs[game.GameKey] = script!;
            }
            due = [.. missing.Where(game => !_runs.ContainsKey(game.GameKey)).Select(game => (game, _season.Kickoff(game.GameKey)))];
        }
        return due.Length == 1
            ? [GameRun.Of(due[0].Game, due[0].Play(), options.Pace)]
            : [.. due.AsParallel().AsOrdered().Select(game => GameRun.Of(game.Game, game.Play(), options.Pace))];
    }

    private bool Finish(DateTime moment)
    {
        lock (_turn)
        {
            GameRun[] over = [.. Open().Select(game => _runs.GetValueOrDefault(game.GameKey)).OfType<GameRun>().Where(run => run.Ends <= moment).OrderBy(run => run.Ends)];
            foreach (GameRun run in over)
                _unkept.Add((run.Key, _season.Finish(run.Played, run.Ends!.Value)));
            return !Open().Any();
        }
    }

    /// <summary>Saves what follows from games that have ended: their news, and the next round of the playoffs.</summary>
    private async Task KeepUp()
    {
        (int year, ScheduleGame[] added) = Read(now => (now.Year, now.Schedule.Skip(_announced).ToArray()));
        if (added.Length + _unkept.Count == 0)
            return;
        await database.Write(db =>
        {
            GameArchive.Announce(db, added);
            foreach ((string game, IReadOnlyList<NewsItem> news) in _unkept)
                NewsArchive.Keep(db, year, game, news);
        });
        _unkept.Clear();
        _announced += added.Length;
    }
}
