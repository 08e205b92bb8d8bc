namespace Zarn.SportsData.Scores;

/// <summary>The player's score in one event, put together from live scores and answers, which <see cref="DeckScoreBook.TakeNumber"/> numbers.</summary>
internal sealed class DeckScores
{
    private const float SmallestDifference = 0.005f;

    private readonly Live<DeckScoreHistory?> _whole = new(null);
    private long _latestNumber, _lastAnswered;

    /// <summary>The newest totals with everything that earned them; null until a score is known.</summary>
    public ILive<DeckScoreHistory?> Whole => _whole;

    /// <summary>The newest score as the league sent it.</summary>
    public EventDeckScoreData? Latest { get; private set; }

    /// <summary>Adds a live score. Cards and modifiers that it doesn't mention stay as they were.</summary>
    /// <returns>False when a newer one was added before.</returns>
    public bool Add(EventDeckScoreData score, long number)
    {
        if (number < _latestNumber)
            return false;
        (Latest, _latestNumber) = (score, number);
        _whole.Value = Merge(_whole.Value, score);
        return true;
    }

    /// <summary>Replaces everything by an answer of the league, which is complete. A live score that came after its request is added again.</summary>
    /// <returns>False when a newer one was added before.</returns>
    public bool Add(DeckScoreHistory answer, long number)
    {
        if (number < _lastAnswered)
            return false;
        _lastAnswered = number;
        if (number > _latestNumber)
            (Latest, _latestNumber) = (new EventDeckScoreData(answer), number);
        _whole.Value = Merge(answer, Latest!);
        return true;
    }

    // Makes new lists, because screens may be reading the old ones.
    private static DeckScoreHistory Merge(DeckScoreHistory? known, EventDeckScoreData newer) => new(newer, new PartialDeckScoreHistory
    {
        CardScores = Merge(known?.CardScores ?? [], newer.CardScores, static card => card.HashCode, Merge),
        ModifierScores = Merge(known?.ModifierScores ?? [], newer.ModifierScores, static modifier => modifier.ModifierHashCode, static (_, modifier) => modifier),
    });

    private static CardScore Merge(CardScore known, CardScore newer)
    {
        CardScore card = newer.Copy();
        if (!IsWhole(newer))
            card.StatsScores = Merge(known.StatsScores, newer.StatsScores, static line => (line.PlayId, line.Action), static (_, line) => line);
        return card;
    }

    // Lines that add up to the card's points are all there are. If an earlier score had more, a corrected play took them back.
    private static bool IsWhole(CardScore card) => Math.Abs(card.StatsScores.Sum(line => line.TotalScore) - card.TotalScore) < SmallestDifference;

    // New rows replace the old ones with the same key; others are added.
    private static List<T> Merge<T, TKey>(List<T> known, List<T> newer, Func<T, TKey> keyOf, Func<T, T, T> merge)
    {
        List<T> merged = [.. known];
        foreach (T row in newer)
        {
            int place = merged.FindIndex(other => EqualityComparer<TKey>.Default.Equals(keyOf(other), keyOf(row)));
            if (place >= 0)
                merged[place] = merge(merged[place], row);
            else
                merged.Add(row);
        }
        return merged;
    }
}
