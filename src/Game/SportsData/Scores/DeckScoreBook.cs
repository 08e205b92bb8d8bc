namespace Zarn.SportsData.Scores;

/// <summary>
/// What the player's line-ups have earned, event by event. Live scores and answers of the league both come here, in whatever order.
/// </summary>
public sealed class DeckScoreBook
{
    private readonly Dictionary<Guid, DeckScores> _scores = [];
    private long _lastNumber;

    /// <summary>More is known of the player's score in an event. This is the newest one.</summary>
    public event Action<EventDeckScoreData>? Updated;

    /// <summary>The player's score in an event, with everything that earned it; absent until it is known.</summary>
    public ILive<DeckScoreHistory?> Of(Guid eventId) => Find(eventId).Whole;

    /// <summary>The newest score of an event as it was told; absent until there is one.</summary>
    public EventDeckScoreData? GetLatest(Guid eventId) => Find(eventId).Latest;

    /// <summary>
    /// Numbers each live score when it comes, and each question when it is asked. Of two scores the one with the higher number is newer:
    /// an answer may be as old as its question.
    /// </summary>
    public long TakeNumber() => ++_lastNumber;

    /// <summary>Adds a score that came live.</summary>
    public void Add(EventDeckScoreData score, long number)
    {
        if (Find(score.EventId).Add(score, number))
            Guard.Raise(Updated, score);
    }

    /// <summary>Adds what the league has answered, and returns all that is known now.</summary>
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
