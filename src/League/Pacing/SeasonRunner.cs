using Microsoft.Extensions.Hosting;
using Zarn.League.Accounts;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Lineups;
using Zarn.League.Parameters;
using Zarn.League.Storage;

namespace Zarn.League.Pacing;

/// <summary>
/// Runs the season: starts and ends games, announces and ends events, and goes on to the next week and year. It sleeps until the next
/// of these is due, and doesn't begin before somebody comes, because everything until then can be worked out later.
/// </summary>
internal sealed class SeasonRunner(
    Database database, SeasonOpening opening, LeagueSeason season, DueEnds ends, WeekTurn week, TimeJumps jumps, Arrivals arrivals, ParameterGroups parameters,
    LeagueClock clock, LeagueOptions options)
    : BackgroundService, ISeasonMoment, IEachMinute
{
    /// <summary>How long to wait before trying again after a failure.</summary>
    private static readonly TimeSpan _rest = TimeSpan.FromSeconds(10);

    private readonly SemaphoreSlim _turn = new(1, 1);
    private readonly Bell _opened = new();
    private volatile bool _open;
    private CancellationToken _stopping;

    public async Task UpToDate()
    {
        try
        {
            await Settle();
        }
        catch (Exception trouble) when (_open && trouble is not OperationCanceledException)
        {
            options.Log($"Somebody is answered without the newest of the season: {trouble.Message}");
        }
    }

    /// <summary>
    /// Saves how far league time has come, also while nothing is due: else a game that is on would begin anew if the machine's clock were set back
    /// before the next start.
    /// </summary>
    public void EachMinute(Db db) => clock.Remember(db);

    /// <summary>Lets nobody hear of the season until this has ended, as when much was missed.</summary>
    public async Task Occupy(Task until)
    {
        await _turn.WaitAsync();
        try
        {
            await until;
        }
        finally
        {
            _turn.Release();
        }
    }

    private async Task Settle()
    {
        if (_turn.CurrentCount > 0 && !IsLate)
            return;
        await _turn.WaitAsync();
        try
        {
            if (!_open)
            {
                await opening.Open();
                await CatchUp();
                await database.Write(LineupBook.FinishLost);
                _open = true;
                _opened.Ring();
            }
            else if (IsLate)
            {
                await CatchUp();
            }
        }
        finally
        {
            _turn.Release();
        }
    }

    private bool IsLate => !_open || arrivals.Waiting > 0 || NextDue() <= clock.Now;

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        _stopping = stoppingToken;
        Task opened = _opened.Next, came = arrivals.Came.Next;
        if (!_open && arrivals.Waiting == 0)
        {
            // Who comes back signs in a moment after his game has started, and the menu waits for the season. A newcomer's first screens don't,
            // and need the processor for themselves.
            Task comesBack = database.Read(Profiles.AnyExists) ? parameters.FirstClient : came;
            await Task.WhenAny(opened, came, comesBack).WaitAsync(stoppingToken);
        }
        while (true)
        {
            came = arrivals.Came.Next;
            Task change = season.Changed.Next;
            DateTime next;
            try
            {
                await Settle();
                next = NextDue() ?? DateTime.MaxValue;
            }
            catch (Exception trouble) when (!stoppingToken.IsCancellationRequested)
            {
                options.Log($"The season has stumbled and will try again: {trouble}");
                next = clock.Now + _rest;
            }
            await clock.WaitUntil(next, stoppingToken, came, change);
        }
    }

    private async Task CatchUp()
    {
        int newcomers = arrivals.Waiting;
        if (newcomers > 0)
            arrivals.GiveTimeForLineup();
        while (true)
        {
            _stopping.ThrowIfCancellationRequested();
            bool weekOver = await season.PlayUntil(clock.Now);
            if (arrivals.AreChoosing && await jumps.EndUnwatchedGames())
                continue;
            await ends.End(weekOver, _stopping);
            if (!weekOver || ends.AnyLeft(season.Week))
                break;
            await ends.RankRivals(_stopping);
            await week.GoOn();
        }
        if (!arrivals.AreOpening)
            await ends.RankRivals(_stopping);
        await week.Prepare();
        await jumps.Jump();
        await database.Write(clock.Remember);
        if (newcomers > 0)
            arrivals.GiveTimeForLineup();
        // Subtracted last: when something above fails, these players are dealt with the next time.
        arrivals.LookedAfter(newcomers);
    }

    private DateTime? NextDue()
    {
        DateTime? rivals = ends.AreRivalsOwed ? clock.Now + arrivals.TimeLeftToOpen : null;
        return ((DateTime?[])[season.NextChange(), ends.Next, rivals]).Min();
    }
}
