namespace Zarn.League.World.Goods;

/// <summary>The cards that a pack can draw from: those of the league, of a team or of a position. Only cards of the first level.</summary>
/// <param name="tags">The tags that only these cards have in common.</param>
internal sealed class CardPlace(params string[] tags)
{
    private readonly KindTable _all = new();
    private readonly KindTable _top3 = new();

    public string[] Tags => tags;

    public void Add(string rarity, Position position, int tier, bool top3)
    {
        _all[rarity, position, tier]++;
        if (top3)
            _top3[rarity, position, tier]++;
    }

    /// <summary>The number of cards of each kind: of all athletes, or only of the three best of each team.</summary>
    public KindTable Counts(bool top3) => top3 ? _top3 : _all;
}
