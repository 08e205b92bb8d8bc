using Microsoft.Extensions.Hosting;
using Zarn.League.Accounts;
using Zarn.League.Clubs;
using Zarn.League.Community;
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Lineups;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>
/// Keeps the season going: games begin and end, events are announced and closed, one year follows the other. Between those
/// moments it sleeps, and it doesn't even get up before the first player comes: what has happened until then follows from the time.
/// </summary>
internal sealed class SeasonRunner : BackgroundService
{
    /// <summary>After something went wrong.</summary>
    private static readonly TimeSpan _rest = TimeSpan.FromSeconds(10);

    /// <summary>Events end within moments while the league is open.</summary>
    private static readonly TimeSpan _usualDelay = TimeSpan.FromMinutes(5);

    private readonly Database _database;
    private readonly LeagueSeason _season;
    private readonly ContestBook _contests;
    private readonly WeekPlans _plans;
    private readonly ContestEnds _ends;
    private readonly EventRankings _rankings;
    private readonly TimeJumps _jumps;
    private readonly RivalBook _rivals;
    private readonly RivalClans _clans;
    private readonly Editor _editor;
    private readonly LeagueClock _clock;
    private readonly SemaphoreSlim _turn = new(1, 1);
    private readonly Bell _wake = new();
    private readonly LeagueOptions _options;
    private readonly TimeSpan _timeForLineup;
    private volatile bool _open;
    private int _newcomers;
    private CancellationToken _stopping;

    /// <summary>Who came last has no time for a line-up before this. Games that begin earlier don't keep them waiting.</summary>
    private DateTime _newestIsReady;

    public SeasonRunner(
        Database database, LeagueSeason season, ContestBook contests, WeekPlans plans, ContestEnds ends, EventRankings rankings, TimeJumps jumps,
        RivalBook rivals, RivalClans clans, Editor editor, Sessions sessions, LeagueClock clock, LeagueOptions options)
    {
        (_database, _season, _contests, _plans) = (database, season, contests, plans);
        (_ends, _rankings, _jumps, _rivals, _clans, _editor, _clock, _options) = (ends, rankings, jumps, rivals, clans, editor, clock, options);
        if (options.Pace.LongestWait() is not { } wait)
            return;
        const double partForLineup = 0.25;
        _timeForLineup = partForLineup * wait;
        sessions.Opened += SpareWaiting;
    }

    /// <summary>Somebody has come, or waits for a game from now on. They don't wait for the end of those that nobody watches.</summary>
    public void SpareWaiting()
    {
        if (_options.Pace.LongestWait() is null)
            return;
        Interlocked.Increment(ref _newcomers);
        _wake.Ring();
    }

    /// <summary>Ends when everything has happened that is due by now, or can't happen yet: players go on with what is known.</summary>
    public async Task UpToDate()
    {
        try
        {
            await Settle();
        }
        catch (Exception trouble) when (_open && trouble is not (OutOfMemoryException or OperationCanceledException))
        {
            _options.Log($"Somebody is answered without the newest of the season: {trouble.Message}");
        }
    }

    private async Task Settle()
    {
        if (_turn.CurrentCount > 0 && !IsLate)
            return;
        await _turn.WaitAsync();
        try
        {
            if (IsLate)
                await CatchUp();
        }
        finally
        {
            _turn.Release();
        }
    }

    private bool IsLate => !_open || Volatile.Read(ref _newcomers) > 0 || NextDue() <= _clock.Now;

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        _stopping = stoppingToken;
        Task wake = _wake.Next;
        if (!_open && _newcomers == 0)
            await wake.WaitAsync(stoppingToken);
        while (true)
        {
            wake = _wake.Next;
            Task change = _season.Changed.Next;
            DateTime next;
            try
            {
                await Settle();
                next = NextDue() ?? DateTime.MaxValue;
            }
            catch (Exception trouble) when (trouble is not OutOfMemoryException && !stoppingToken.IsCancellationRequested)
            {
                _options.Log($"The season has stumbled and will try again: {trouble}");
                next = _clock.Now + _rest;
            }
            await _clock.WaitUntil(next, stoppingToken, wake, change);
        }
    }

    private async Task CatchUp()
    {
        if (!_open)
        {
            await _database.Write(db =>
            {
                _rivals.Enroll(db);
                _clans.Enroll(db);
                _season.Open(db);
                _contests.Open(db, _season.Week.Year);
            });
        }
        int newcomers = Volatile.Read(ref _newcomers);
        if (newcomers > 0)
            _newestIsReady = _clock.Now + _timeForLineup;
        while (true)
        {
            _stopping.ThrowIfCancellationRequested();
            bool weekOver = await _season.PlayUntil(_clock.Now);
            if (_clock.Now <= _newestIsReady && await _jumps.EndUnwatchedGames())
                continue;
            await EndContests(weekOver);
            if (weekOver && !_contests.Unfinished.Any(contest => contest.Week == _season.Week))
            {
                await Try("Writing about the week", () => _editor.Write(weekOver: true));
                await _database.Write(_season.GoOn);
                _rankings.Forget();
                continue;
            }
            break;
        }
        await Try("Planning events", _plans.Make);
        await Try("Writing about the season", () => _editor.Write(weekOver: false));
        await _jumps.Jump();
        // Only now, so that nobody is forgotten when something goes wrong on the way.
        Interlocked.Add(ref _newcomers, -newcomers);
        if (_open)
            return;
        _open = true;
        _wake.Ring();
    }

    private async Task EndContests(bool weekOver)
    {
        DateTime now = _clock.Now;
        foreach (Contest contest in _contests.Unfinished.Where(IsDue).OrderBy(contest => contest.Kickoff))
        {
            if (await Try($"Ending {contest.DebugName}", () => End(contest)))
                continue;
            // Its players have their cards back, and their rewards when a later version can end it.
            await _database.Write(db => LineupBook.Finish(db, contest.Id), _stopping);
            _contests.PutAside(contest);
        }

        bool IsDue(Contest contest) => EndOf(contest) is { } end ? end <= now : weekOver && contest.Week == _season.Week;

        Task End(Contest contest) => EndOf(contest) is { } end
            ? _database.Write(db => _ends.End(db, contest, now, missed: end < now - _usualDelay), _stopping)
            : throw new InvalidOperationException("One of its games is missing.");
    }

    /// <summary>Does something that the season can go on without. When the disk is full, it can't.</summary>
    /// <returns>Whether it went well.</returns>
    private async Task<bool> Try(string what, Func<Task> work)
    {
        try
        {
            await work();
            return true;
        }
        catch (Exception trouble) when (trouble is not (OutOfMemoryException or OperationCanceledException) && !Database.IsStuck(trouble))
        {
            _options.Log($"{what} failed, and the season goes on without: {trouble}");
            return false;
        }
    }

    /// <summary>When the last score of an event is known; null while a game of it is open.</summary>
    private DateTime? EndOf(Contest contest)
    {
        DateTime last = contest.Kickoff;
        foreach (GameReference game in contest.Games)
        {
            if (_season.Run(game.Id)?.Ends is not { } end)
                return null;
            last = end > last ? end : last;
        }
        return last + ScoresArea.Delay;
    }

    private DateTime? NextDue()
    {
        DateTime? game = _season.NextChange();
        DateTime? contest = _contests.Unfinished.Where(contest => contest.Kickoff <= _clock.Now).Min(EndOf);
        return contest is null || game < contest ? game : contest;
    }
}
