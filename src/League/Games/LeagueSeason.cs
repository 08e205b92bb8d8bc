using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Rankings;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>
/// The season that is on. A game is simulated whole at its kick-off and kept; from then on nothing that the league learns changes
/// it, and the rest follows from the time. Everything here may be called from anywhere.
/// </summary>
internal sealed class LeagueSeason(LeagueWorld world, LeagueOptions options, LeagueClock clock, Database database) : IDisposable
{
    public const string Tables = """
        create table if not exists seasons (year integer primary key, seed integer not null);
        """;

    /// <summary>How much of a season's news is still told in the next.</summary>
    private const int NewsThatLasts = 30;

    /// <summary>Guards everything below, and is never held while anything is waited for.</summary>
    private readonly Lock _turn = new();

    /// <summary>Games that have kicked off: those of the week, and older ones that somebody has asked for.</summary>
    private readonly Dictionary<string, GameRun> _runs = [];

    /// <summary>Games that haven't, but which a test writes.</summary>
    private readonly Dictionary<string, GameRun> _scripts = [];

    private readonly SemaphoreSlim _playing = new(1, 1);
    private Season _season = null!;
    private SeasonWeek _week;

    /// <summary>How many games of the schedule are kept.</summary>
    private int _announced;

    /// <summary>Games that have ended, until their news are kept.</summary>
    private readonly List<(string Game, IReadOnlyList<NewsItem> News)> _unkept = [];

    /// <summary>Rings when a game goes on in another way than it would by itself.</summary>
    public Bell Changed { get; } = new();

    /// <summary>The week whose games are being played, until <see cref="GoOn"/>.</summary>
    public SeasonWeek Week
    {
        get
        {
            lock (_turn)
                return _week;
        }
    }

    /// <summary>When games kicked off last; null before the first of a year, and before the season is open.</summary>
    public DateTime? LatestKickoff
    {
        get
        {
            lock (_turn)
                return _season?.Schedule.LastOrDefault(game => game.Status != ScheduleGame.Scheduled)?.DateTimeUTC;
        }
    }

    /// <summary>How the last year ended; absent in the first.</summary>
    public ScheduleGame? LastFinal { get; private set; }

    /// <summary>Takes up the season where the league stood; a new league begins with this year's.</summary>
    public void Open(Db db)
    {
        (int Year, long Seed)? kept = db.First<(int, long)?>($"select year, seed from seasons order by year desc limit 1", row => (row.Int(0), row.Long(1)));
        if (kept is not { } known)
        {
            // It opens on the eve of its first regular season.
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

    /// <summary>Looks something up. The season must not be changed or kept.</summary>
    public T Read<T>(Func<Season, T> look)
    {
        lock (_turn)
            return look(_season);
    }

    /// <summary>Every finished game of this year or the last one, in the order of kick-offs.</summary>
    public IReadOnlyList<FinishedGame> Results(Db db, int year) => year == Week.Year
        ? Read(now => now.Schedule.Where(game => game.IsClosed).Select(game => new FinishedGame(game, now.Score(game))).ToArray())
        : GameArchive.Results(db, year, clock.Now, world);

    /// <summary>A game that has kicked off, or null when it hasn't or is long forgotten.</summary>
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

    /// <summary>
    /// Kicks off and ends what is due in the current week, so that schedule, tables and news are those of the moment.
    /// </summary>
    /// <returns>Whether the whole week is over.</returns>
    public async Task<bool> PlayUntil(DateTime moment)
    {
        await _playing.WaitAsync();
        try
        {
            // A round that has just been drawn must be there before its games begin.
            await KeepUp();
            GameRun[] kickedOff = KickOff(moment);
            if (kickedOff.Length > 0)
            {
                // Nobody hears of a play that could still come out differently.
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
    /// Turns to the next week. After the last one of a year the next year's season begins; its schedule and everything else
    /// takes the place of the old, which can be looked up for another year.
    /// </summary>
    public void GoOn(Db db)
    {
        lock (_turn)
        {
            if (!_season.Over)
            {
                _week = SeasonWeek.Of(_season.Schedule.First(game => !game.IsClosed));
                KeepWeek();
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

    /// <summary>Games that have kicked off and are not over.</summary>
    public GameRun[] Running()
    {
        lock (_turn)
            return [.. _season.Schedule.Where(game => game.Status == ScheduleGame.InProgress).Select(game => _runs.GetValueOrDefault(game.GameKey)).OfType<GameRun>()];
    }

    /// <summary>When the next game kicks off or ends; null when only a test knows.</summary>
    public DateTime? NextChange()
    {
        lock (_turn)
        {
            DateTime? kickoff = _season.Schedule.FirstOrDefault(game => game.Status == ScheduleGame.Scheduled)?.DateTimeUTC;
            DateTime? end = Running().Min(run => run.Ends);
            return kickoff is null || end < kickoff ? end : kickoff;
        }
    }

    /// <summary>Tells the rest of running games at once.</summary>
    public void Shorten(Db db, IReadOnlyCollection<string> gameKeys, DateTime now)
    {
        GameRun[] games;
        lock (_turn)
            games = [.. gameKeys.Select(game => _runs[game])];
        Change(db, [.. games.Select(game => game.Shorten(now))]);
    }

    /// <summary>Puts a play into a game that is then told by a test alone.</summary>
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

    /// <summary>Takes up a game that was kept. The newest of them tells which week it is.</summary>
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

    /// <summary>Lets go of the games of other weeks, which can be read again.</summary>
    private void KeepWeek()
    {
        foreach (GameRun old in _runs.Values.Where(run => run.Week != _week).ToArray())
            _runs.Remove(old.Key);
    }

    private IEnumerable<ScheduleGame> Open() => _season.Schedule.Where(game => !game.IsClosed && SeasonWeek.Of(game) == _week);

    /// <summary>Games are played outside of the lock: others go on meanwhile.</summary>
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

    /// <summary>Keeps what has followed from games that are over: what is written about them, and the next round.</summary>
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
