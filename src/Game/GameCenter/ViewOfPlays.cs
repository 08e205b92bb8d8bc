using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter;

/// <summary>Something that is worked out from the plays of an event. The league tells them as long as anybody follows it.</summary>
public abstract class ViewOfPlays<T>(Guid eventId, IPlayProvider plays) : LiveView<T>
{
    private IDisposable? _subscription;

    /// <summary>What has happened so far.</summary>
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

    /// <summary>Whether the plays of a game make a difference.</summary>
    protected abstract bool IsAbout(GameId game);

    private void OnNewPlay(EventPlayData play)
    {
        if (IsAbout(play.GameId))
            Tell();
    }
}
