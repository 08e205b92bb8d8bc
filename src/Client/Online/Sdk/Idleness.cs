using Zarn.Engine;

namespace Zarn.Online.Sdk;

/// <summary>Knows how long the player hasn't touched the game. While he is away, the league doesn't hurry the season on for him.</summary>
internal sealed class Idleness
{
    /// <summary>After this time the league takes the player for away.</summary>
    private static readonly TimeSpan _away = TimeSpan.FromHours(1);

    private long _latestTouch = Time.Uptime.Ticks;
    private TimeSpan _untouched;
    private volatile CancellationTokenSource _return = new();

    /// <summary>Counts on between frames, and while the machine sleeps.</summary>
    public TimeSpan Length => Time.Uptime - new TimeSpan(Interlocked.Read(ref _latestTouch));

    /// <summary>Cancelled when the player touches the game after having been away.</summary>
    public CancellationToken Return => _return.Token;

    /// <summary>Called in every frame.</summary>
    /// <param name="untouched">The time since the latest touch, which only grows until the next one.</param>
    public void Update(TimeSpan untouched)
    {
        bool isTouched = untouched <= _untouched;
        _untouched = untouched;
        if (!isTouched)
            return;
        bool wasAway = Length > _away;
        Interlocked.Exchange(ref _latestTouch, (Time.Uptime - untouched).Ticks);
        if (!wasAway)
            return;
        CancellationTokenSource returned = _return;
        _return = new CancellationTokenSource();
        Background.Observe(returned.CancelAsync());
    }
}
