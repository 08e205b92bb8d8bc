using Zarn.Engine;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Field;

/// <summary>A game of an event as it goes on, for whoever draws the field: <c>Follow(new WatchedGame(contest.Id, game, plays), Show)</c></summary>
public sealed class WatchedGame(Guid eventId, GameplaySchedule game, IPlayProvider plays) : LiveView<PlaysOnField>
{
    private IDisposable? _subscription;

    /// <inheritdoc/>
    public override PlaysOnField Value => PlaysOnField.Of(plays.GetAllGamePlay(game.GameKey), game.HomeTeam);

    /// <inheritdoc/>
    protected override void Begin()
    {
        plays.OnNewPlayByPlay += OnNewPlay;
        _subscription = plays.SubscribeEvent(eventId);
    }

    /// <inheritdoc/>
    protected override void End()
    {
        plays.OnNewPlayByPlay -= OnNewPlay;
        _subscription?.Dispose();
    }

    private void OnNewPlay(EventPlayData play)
    {
        if (play.GameId == game.GameKey)
            Tell();
    }
}
