using Zarn.Online.Retries;

namespace Zarn.SportsData.Live;

/// <summary>The address of the live channel, and when to connect again after a loss.</summary>
public sealed record MessagingSettings(Uri Url)
{
    /// <summary>The longest pauses between two attempts. The one during a game is short, because the player misses a play every few seconds.</summary>
    private static readonly TimeSpan _longestPause = TimeSpan.FromMinutes(1), _longestWhileWatched = TimeSpan.FromSeconds(3);

    /// <summary>The pause before each of the first attempts after a loss.</summary>
    public TimeSpan ReconnectFirstDelay { get; init; } = TimeSpan.FromSeconds(2);

    /// <summary>The number of these attempts. After them the league counts as down.</summary>
    public int ReconnectMaxRetries { get; init; } = 3;

    /// <summary>The pause after that. It doubles with every further attempt, up to a limit.</summary>
    public TimeSpan ReconnectInterval { get; init; } = TimeSpan.FromSeconds(10);

    public TimeSpan PingInterval { get; init; } = TimeSpan.FromSeconds(20);

    /// <summary>After this time without any message the connection counts as lost, even if the system reports no error.</summary>
    public TimeSpan LongestSilence { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>The pause after a number of failures in a row.</summary>
    internal TimeSpan PauseAfter(int failures, bool isWatched) => failures <= ReconnectMaxRetries
        ? ReconnectFirstDelay
        : new GrowingPause(ReconnectInterval, isWatched ? _longestWhileWatched : _longestPause).After(failures - ReconnectMaxRetries);
}
