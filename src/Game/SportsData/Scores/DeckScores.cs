namespace Zarn.SportsData.Scores;

/// <summary>What is known of the player's score in one event: the newest totals, and all that earned them.</summary>
internal sealed class DeckScores
{
    private const float SmallestDifference = 0.005f;

    private readonly PartialDeckScoreHistory _history = new();

    /// <summary>Begins with a history that the league has told whole.</summary>
    public DeckScores(DeckScoreHistory history)
    {
        Latest = new EventDeckScoreData(history);
        _history.CardScores = history.CardScores;
        _history.ModifierScores = history.ModifierScores;
    }

    /// <summary>Begins with the first live score.</summary>
    public DeckScores(EventDeckScoreData score)
    {
        Latest = score;
        Merge(score);
    }

    public EventDeckScoreData Latest { get; private set; }

    public IPartialDeckScoreHistory History => _history;

    /// <summary>Adds what a live score brings. What it doesn't mention stays as it was.</summary>
    public void Merge(EventDeckScoreData score)
    {
        Latest = score;
        // Screens may be reading the lists that we gave them, so they get new ones.
        List<CardScore> cards = [.. _history.CardScores];
        foreach (CardScore card in score.CardScores)
        {
            int known = cards.FindIndex(other => other.HashCode == card.HashCode);
            if (known >= 0)
                cards[known] = Merge(cards[known], card);
            else
                cards.Add(card);
        }
        _history.CardScores = cards;
        _history.ModifierScores = Merge(_history.ModifierScores, score.ModifierScores, modifier => modifier.ModifierHashCode);
    }

    private static CardScore Merge(CardScore known, CardScore card) => new()
    {
        HashCode = card.HashCode,
        TotalScore = card.TotalScore,
        FantasyPoints = card.FantasyPoints,
        PlayerAbilityPoints = card.PlayerAbilityPoints,
        ModifierPoints = card.ModifierPoints,
        BoosterPoints = card.BoosterPoints,
        StatsScores = IsWhole(card) ? [.. card.StatsScores] : Merge(known.StatsScores, card.StatsScores, line => (line.PlayId, line.Action)),
    };

    // Lines that add up to the card's points are all there are: what an earlier score had beside them was taken back
    // with a corrected play.
    private static bool IsWhole(CardScore card) => Math.Abs(card.StatsScores.Sum(line => line.TotalScore) - card.TotalScore) < SmallestDifference;

    // Rows of the same key take the old ones' places, others are added.
    private static List<T> Merge<T, TKey>(List<T> known, List<T> added, Func<T, TKey> keyOf)
    {
        List<T> merged = [.. known];
        foreach (T row in added)
        {
            int place = merged.FindIndex(other => EqualityComparer<TKey>.Default.Equals(keyOf(other), keyOf(row)));
            if (place >= 0)
                merged[place] = row;
            else
                merged.Add(row);
        }
        return merged;
    }
}
