using Zarn.Engine;
using Zarn.Events;
using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Games;

/// <summary>The games of one event as they go on: <c>Follow(new GamesOfEvent(contest, plays), Show)</c></summary>
public sealed class GamesOfEvent(ZarnEvent zarnEvent, IPlayProvider plays) : LiveView<IReadOnlyList<RunningGame>>
{
    private IDisposable? _subscription;

    /// <inheritdoc/>
    public override IReadOnlyList<RunningGame> Value => [.. zarnEvent.ScheduleList.Select(game => new RunningGame(game, plays.LastPlayData(game)))];

    /// <inheritdoc/>
    protected override void Begin()
    {
        plays.OnNewPlayByPlay += OnNewPlay;
        _subscription = plays.SubscribeEvent(zarnEvent.Id);
    }

    /// <inheritdoc/>
    protected override void End()
    {
        plays.OnNewPlayByPlay -= OnNewPlay;
        _subscription?.Dispose();
    }

    private void OnNewPlay(EventPlayData play)
    {
        if (zarnEvent.HasGame(play.GameId))
            Tell();
    }
}
