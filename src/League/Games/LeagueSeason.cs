using System.Text.Json;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Rankings;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>
/// The season that is on. What is kept of it is its seed and what the league did out of turn; the rest follows from the time,
/// also after a restart. Everything here may be called from anywhere.
/// </summary>
internal sealed class LeagueSeason(LeagueWorld world, LeagueOptions options, LeagueClock clock)
{
    public const string Tables = """
        create table if not exists seasons (year integer primary key, seed integer not null, last_table text);
        create table if not exists last_news (year integer primary key, content text not null);
        create table if not exists shortened_games (game text primary key, at integer not null) without rowid;
        create table if not exists scripted_plays (
            game text not null, number integer not null, at integer not null, play text not null,
            primary key (game, number)) without rowid;
        """;

    /// <summary>How much of a season's news is still told in the next.</summary>
    private const int NewsThatLasts = 30;

    private readonly Lock _turn = new();
    private readonly Dictionary<string, GameRun> _runs = [];
    private readonly Dictionary<string, DateTime> _shortened = [];
    private readonly Dictionary<string, List<TimedPlay>> _scripts = [];
    private Season _season = null!;
    private SeasonWeek _week;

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

    /// <summary>How the last year ended; absent in the first, and after a restart.</summary>
    public ScheduleGame? LastFinal { get; private set; }

    /// <summary>Takes up the season where the league stood, at its first week; a new league begins with this year's.</summary>
    public void Open(Db db)
    {
        (int Year, long Seed, string? Table)? kept = db.First<(int, long, string?)?>(
            $"select year, seed, last_table from seasons order by year desc limit 1",
            row => (row.Int(0), row.Long(1), row.TextOrNull(2)));
        if (kept is null)
        {
            kept = (SeasonRanking.YearOf(clock.Now), options.Seed, null);
            db.Run($"insert into seasons (year, seed) values ({kept.Value.Year}, {kept.Value.Seed})");
        }
        lock (_turn)
        {
            foreach ((string game, DateTime at) in db.All($"select game, at from shortened_games", row => (row.Text(0), row.Time(1))))
                _shortened[game] = at;
            foreach (TimedPlay play in db.All(
                $"select game, play, at from scripted_plays order by game, number",
                row => new TimedPlay(row.Text(0), JsonSerializer.Deserialize<Play>(row.Text(1))!, row.Time(2))))
                Script(play.GameKey).Add(play);
            // A new league opens on the eve of its first regular season.
            string[]? table = kept.Value.Table?.Split(',');
            NewsItem[]? news = db.First(
                $"select content from last_news where year = {kept.Value.Year}", row => JsonSerializer.Deserialize<NewsItem[]>(row.Text(0)));
            Begin(new Season(world, kept.Value.Year, (ulong)kept.Value.Seed, table, preseason: table is not null, news));
        }
    }

    /// <summary>Looks something up. The season must not be changed or kept.</summary>
    public T Read<T>(Func<Season, T> look)
    {
        lock (_turn)
            return look(_season);
    }

    /// <summary>A game that has kicked off, or null when it hasn't or isn't of this season.</summary>
    public GameRun? Run(string gameKey)
    {
        lock (_turn)
        {
            if (_runs.TryGetValue(gameKey, out GameRun? run))
                return run;
            if (_season.Schedule.FirstOrDefault(game => game.GameKey == gameKey) is not { Status: not ScheduleGame.Scheduled })
                return null;
        }
        return Play([gameKey])[0];
    }

    /// <summary>
    /// Kicks off and ends what is due in the current week, so that schedule, tables and news are those of the moment.
    /// </summary>
    /// <returns>Whether the whole week is over.</returns>
    public bool PlayUntil(DateTime moment)
    {
        string[] missing;
        lock (_turn)
            missing = [.. Open().Where(game => game.DateTimeUTC <= moment && !_runs.ContainsKey(game.GameKey)).Select(game => game.GameKey)];
        if (missing.Length > 0)
            Play(missing);
        lock (_turn)
        {
            GameRun[] over = [.. Open().Select(game => _runs.GetValueOrDefault(game.GameKey)).OfType<GameRun>().Where(run => run.Ends <= moment).OrderBy(run => run.Ends)];
            foreach (GameRun run in over)
                _season.Finish(run.Played, run.Ends!.Value);
            return !Open().Any();
        }

        IEnumerable<ScheduleGame> Open() => _season.Schedule.Where(game => !game.IsClosed && SeasonWeek.Of(game) == _week);
    }

    /// <summary>
    /// Turns to the next week. After the last one of a year the next year's season begins; its schedule and everything else
    /// takes the place of the old. Only the final stays: whoever has just watched it wants to see how he did.
    /// </summary>
    public void GoOn(Db db)
    {
        lock (_turn)
        {
            SeasonWeek final = SeasonWeek.LastOf(_season.Year - 1);
            foreach (GameRun old in _runs.Values.Where(run => run.Week != _week && run.Week != final).ToArray())
                _runs.Remove(old.Key);
            if (!_season.Over)
            {
                _week = SeasonWeek.Of(_season.Schedule.First(game => !game.IsClosed));
                return;
            }
            int year = _season.Year + 1;
            var seed = (ulong)db.Count($"select seed from seasons order by year desc limit 1");
            string[] table = [.. _season.Table];
            NewsItem[] news = [.. _season.News.Take(NewsThatLasts)];
            db.Run($"insert into seasons (year, seed, last_table) values ({year}, {(long)seed}, {string.Join(',', table)})");
            db.Run($"insert or replace into last_news (year, content) values ({year}, {JsonSerializer.Serialize(news)})");
            db.Run($"delete from shortened_games");
            db.Run($"delete from scripted_plays");
            _shortened.Clear();
            _scripts.Clear();
            LastFinal = _season.Schedule[^1];
            Begin(new Season(world, year, seed, table, lastNews: news));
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
        foreach (string game in gameKeys)
            db.Run($"insert or ignore into shortened_games (game, at) values ({game}, {now})");
        db.WhenDone(() =>
        {
            lock (_turn)
            {
                foreach (string game in gameKeys.Where(game => _shortened.TryAdd(game, now)))
                    _runs[game] = _runs[game].Shorten(now);
            }
            Changed.Ring();
        });
    }

    /// <summary>Puts a play into a game that is then told by a test alone.</summary>
    public void Tell(Db db, TimedPlay play)
    {
        db.Run($"""
            insert into scripted_plays (game, number, at, play)
            select {play.GameKey}, count(*), {play.At}, {JsonSerializer.Serialize(play.Play)} from scripted_plays where game = {play.GameKey}
            """);
        db.WhenDone(() =>
        {
            lock (_turn)
            {
                Script(play.GameKey).Add(play);
                if (_runs.ContainsKey(play.GameKey))
                    _runs[play.GameKey] = Time(_season.Game(play.GameKey), played: null);
            }
            Changed.Ring();
        });
    }

    private void Begin(Season season)
    {
        _season = season;
        _week = SeasonWeek.Of(season.Schedule[0]);
    }

    private List<TimedPlay> Script(string game) => _scripts.TryGetValue(game, out List<TimedPlay>? plays) ? plays : _scripts[game] = [];

    /// <summary>Games are played outside of the lock: others go on meanwhile, and nobody waits for who waits for him.</summary>
    private GameRun[] Play(string[] gameKeys)
    {
        Season season;
        Func<PlayedGame>?[] kickoffs;
        lock (_turn)
        {
            season = _season;
            kickoffs = [.. gameKeys.Select(game => season.Kickoff(game)).Zip(gameKeys, (play, game) => _scripts.ContainsKey(game) ? null : play)];
        }
        PlayedGame?[] played = kickoffs.Length == 1 ? [kickoffs[0]?.Invoke()] : [.. kickoffs.AsParallel().AsOrdered().Select(play => play?.Invoke())];
        lock (_turn)
        {
            GameRun[] runs = [.. gameKeys.Zip(played, (game, one) => Time(season.Game(game), one))];
            // Another year may have begun in between.
            foreach (GameRun run in runs.Where(_ => season == _season))
                _runs.TryAdd(run.Key, run);
            return runs;
        }
    }

    private GameRun Time(ScheduleGame game, PlayedGame? played)
    {
        if (played is null)
            return new GameRun(game, [.. _scripts[game.GameKey]], []);
        GameRun run = GameRun.Of(game, played, options.Pace);
        return _shortened.TryGetValue(game.GameKey, out DateTime at) ? run.Shorten(at) : run;
    }
}
