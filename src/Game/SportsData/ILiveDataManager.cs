using Zarn.Online;
using Zarn.SportsData.Scores;

namespace Zarn.SportsData;

/// <summary>Live plays and points. Everything is raised on the main thread, in the order in which it happened.</summary>
public interface ILiveDataManager : IPlayProvider, IFixedUpdateManager
{
    /// <summary>The new score of a subscribed line-up, after the play that made it.</summary>
    event Action<EventDeckScoreData>? OnNewDeckScore;

    /// <summary>Scores of the event were missed for good and must be fetched.</summary>
    event Action<Guid>? OnDeckScoreMissed;

    /// <summary>The league has made new claims for the player.</summary>
    event Action? OnClaimNotice;

    /// <summary>True while plays are out of date after a pause, false when they come in again.</summary>
    event Action<bool>? OnEnableGameCenterReconnectScreen;

    /// <summary>What the live channel is subscribed to.</summary>
    IReadOnlyList<string> Subjects { get; }

    EventDeckScoreData? GetDeckScore(Guid eventId);

    /// <summary>Brings the scores of a line-up of the player, until what it returns is disposed of.</summary>
    IDisposable SubscribeToDeckScore(Guid eventId, Guid lineupId);

    /// <summary>Whether the scores of the player in the event come in, so that what we have of them is up to date.</summary>
    bool FollowsDeckScore(Guid eventId);

    /// <summary>Drops the connection and comes back with a fresh token.</summary>
    void ForceReconnect();
}
