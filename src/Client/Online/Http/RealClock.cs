using Zarn.Engine;

namespace Zarn.Online.Http;

/// <summary>
/// Real UTC as the league's answers tell it. The device's own clock may be hours off or be set while the game runs, so after the first
/// answer only the time counts that has really gone by, sleep included.
/// </summary>
public sealed class RealClock
{
    /// <summary>Answers tell whole seconds, and take a moment to arrive.</summary>
    private static readonly TimeSpan _worthMending = TimeSpan.FromSeconds(3);

    private readonly Lock _gate = new();
    private (DateTime Utc, TimeSpan Heard)? _told;

    public DateTime UtcNow
    {
        get
        {
            lock (_gate)
                return _told is { } told ? told.Utc + (Time.Uptime - told.Heard) : Time.UtcNow;
        }
    }

    internal void Hear(DateTimeOffset? date)
    {
        if (date is not { UtcDateTime: var utc })
            return;
        DateTime now = UtcNow;
        bool isRight = (utc - now).Duration() < _worthMending;
        lock (_gate)
        {
            if (_told is null || !isRight)
                _told = (isRight ? now : utc, Time.Uptime);
        }
    }
}
