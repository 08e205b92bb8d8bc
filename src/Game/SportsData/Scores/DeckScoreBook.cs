namespace Zarn.SportsData.Scores;

/// <summary>
/// The scores of the player's line-ups in all events. Live scores and answers of the league both come here, in any order.
/// </summary>
public sealed class DeckScoreBook
{
    private readonly Dictionary<Guid, DeckScores> _scores = [];
    private long _lastNumber;

    /// <summary>Raised with the newest score of an event when a live score or an answer was added.</summary>
    public event Action<EventDeckScoreData>? Updated;

    /// <summary>The player's score in an event, with everything that earned it; null until it is known.</summary>
    public ILive<DeckScoreHistory?> Of(Guid eventId) => Find(eventId).Whole;

    /// <summary>The newest score of an event as the league sent it, without the older parts; null until there is one.</summary>
    public EventDeckScoreData? GetLatest(Guid eventId) => Find(eventId).Latest;

    /// <summary>
    /// A number for a live score when it arrives, or for a request when it is sent. Of two scores the one with the higher number is newer. An
    /// answer has the number of its request, because it may be as old as that.
    /// </summary>
    public long TakeNumber() => ++_lastNumber;

    /// <summary>Adds a live score.</summary>
    public void Add(EventDeckScoreData score, long number)
    {
        if (Find(score.EventId).Add(score, number))
            Guard.Raise(Updated, score);
    }

    /// <summary>Adds an answer of the league, and returns the score with everything that is known now.</summary>
    public DeckScoreHistory Add(DeckScoreHistory answer, long number)
    {
        DeckScores scores = Find(answer.EventId);
        if (scores.Add(answer, number))
            Guard.Raise(Updated, scores.Latest!);
        return scores.Whole.Value!;
    }

    private DeckScores Find(Guid eventId)
    {
        if (!_scores.TryGetValue(eventId, out DeckScores? scores))
            _scores.Add(eventId, scores = new DeckScores());
        return scores;
    }
}
