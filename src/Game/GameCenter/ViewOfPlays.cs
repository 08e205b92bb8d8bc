using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter;

/// <summary>A value that is calculated from the plays of an event. While it has listeners, it is subscribed to these plays.</summary>
public abstract class ViewOfPlays<T>(Guid eventId, IPlayProvider plays) : LiveView<T>
{
    private IDisposable? _subscription;

    /// <summary>All plays so far.</summary>
    protected IPlayProvider Plays => plays;

    protected override void Begin()
    {
        plays.OnNewPlayByPlay += OnNewPlay;
        _subscription = plays.SubscribeEvent(eventId);
    }

    protected override void End()
    {
        plays.OnNewPlayByPlay -= OnNewPlay;
        _subscription?.Dispose();
    }

    /// <summary>Whether the value depends on this game.</summary>
    protected abstract bool IsAbout(GameId game);

    private void OnNewPlay(EventPlayData play)
    {
        if (IsAbout(play.GameId))
            Tell();
    }
}
