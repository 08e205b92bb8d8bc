using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData.Scores;

namespace Zarn.SportsData;

/// <summary>The scores of line-ups in events: those that were fetched, with what the live channel has brought since.</summary>
public interface IDeckScoreManager : IOnlineManager
{
    /// <summary>More is known of the player's score in an event: a live one came, or what was missed has been fetched.</summary>
    event Action<Guid>? OnDeckScoreUpdated;

    /// <summary>The player's score in an event.</summary>
    /// <param name="eventId">The event.</param>
    /// <param name="invalidate">Asks the league even when the score is known already.</param>
    /// <param name="cancellationToken">Gives it up.</param>
    Task<OnlineAsyncResult<DeckScoreHistory>> GetDeckScoreAsync(Guid eventId, bool invalidate, CancellationToken cancellationToken);

    /// <summary>Another manager's score in an event.</summary>
    Task<OnlineAsyncResult<DeckScoreHistory>> GetProfileDeckScoreAsync(Guid eventId, Guid profileId, CancellationToken cancellationToken);

    /// <summary>Takes live scores from here, until <see cref="UnSubscribe"/>.</summary>
    void Subscribe(IDeckScoreProvider provider);

    void UnSubscribe(IDeckScoreProvider provider);

    EventDeckScoreData? GetLatestDeckScore(Guid eventId);

    /// <summary>The player's place in the event; absent when no score is known.</summary>
    int? GetDeckScorePosition(Guid eventId);

    IPartialDeckScoreHistory? GetPartialDeckScoreHistory(Guid eventId);

    /// <summary>The newest totals with everything that earned them.</summary>
    DeckScoreHistory? GetFullDeckScoreHistory(Guid eventId);
}
