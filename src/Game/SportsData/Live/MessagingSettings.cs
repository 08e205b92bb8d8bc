using Zarn.Online.Retries;

namespace Zarn.SportsData.Live;

/// <summary>Where the live channel is, and how patiently we come back to it.</summary>
public sealed record MessagingSettings(Uri Url)
{
    /// <summary>The longest pauses between two tries. Whoever watches a game misses a play every few seconds, so theirs is short.</summary>
    private static readonly TimeSpan _longestPause = TimeSpan.FromMinutes(1), _longestWhileWatched = TimeSpan.FromSeconds(3);

    /// <summary>Pause before each of the first tries after a lost connection.</summary>
    public TimeSpan ReconnectFirstDelay { get; init; } = TimeSpan.FromSeconds(2);

    /// <summary>How many such tries there are before the league counts as down.</summary>
    public int ReconnectMaxRetries { get; init; } = 3;

    /// <summary>Pause after those; it doubles with every further try, up to a minute.</summary>
    public TimeSpan ReconnectInterval { get; init; } = TimeSpan.FromSeconds(10);

    public TimeSpan PingInterval { get; init; } = TimeSpan.FromSeconds(20);

    /// <summary>After so long without a word the connection is dead, whatever the system says.</summary>
    public TimeSpan LongestSilence { get; init; } = TimeSpan.FromSeconds(60);

    /// <summary>How long to wait before the next try when so many have failed in a row.</summary>
    internal TimeSpan PauseAfter(int failures, bool isWatched) => failures <= ReconnectMaxRetries
        ? ReconnectFirstDelay
        : new GrowingPause(ReconnectInterval, isWatched ? _longestWhileWatched : _longestPause).After(failures - ReconnectMaxRetries);
}
