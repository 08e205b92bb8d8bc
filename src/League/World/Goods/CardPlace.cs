namespace Zarn.League.World.Goods;

/// <summary>Cards that can be in a pack together: those of the league, of a team or of a position. All are of the first level.</summary>
/// <param name="tags">The tags that single them out among all cards.</param>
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

    /// <summary>How many there are of each kind, or of the best of their teams alone.</summary>
    public KindTable Counts(bool top3) => top3 ? _top3 : _all;
}
