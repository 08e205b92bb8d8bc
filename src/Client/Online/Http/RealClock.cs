using Zarn.Engine;

namespace Zarn.Online.Http;

/// <summary>
/// Real UTC, as the league's answers tell it. The device's clock may be wrong, or be set while the game runs. So after the first
/// answer, only the time that has passed since is added, including sleep.
/// </summary>
public sealed class RealClock
{
    /// <summary>An answer that is less behind is ignored, because answers tell only whole seconds and take a moment to arrive.</summary>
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
        // No answer comes early. One that is ahead shows that those before it were heard late, as on a busy machine.
        bool isRight = utc <= now && now - utc < _worthMending;
        lock (_gate)
        {
            if (_told is null || !isRight)
                _told = (isRight ? now : utc, Time.Uptime);
        }
    }
}
