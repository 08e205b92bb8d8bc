namespace Zarn.League.World.Goods;

/// <summary>A number for each kind of card, a kind being rarity, position and tier: how many there are, or how likely they are drawn.</summary>
internal sealed class KindTable
{
    public const int Tiers = 5;
    private const int Positions = (int)Position.K + 1;

    private static readonly string[] _rarities = [ItemType.Common, ItemType.Premium, ItemType.Legendary];

    private readonly double[] _cells = new double[_rarities.Length * Positions * Tiers];

    public ref double this[string rarity, Position position, int tier] => ref _cells[Cell(Array.IndexOf(_rarities, rarity), (int)position, tier)];

    /// <summary>The sum over all kinds that fit. What is null may be anything.</summary>
    public double Sum(string? rarity = null, Position? position = null, int? tier = null)
    {
        double sum = 0;
        (int first, int last) = rarity is null ? (0, _rarities.Length - 1) : (Array.IndexOf(_rarities, rarity), Array.IndexOf(_rarities, rarity));
        for (int r = first; r <= last; r++)
            for (int p = (int)(position ?? 0); p <= (int)(position ?? Position.K); p++)
                for (int t = tier ?? 1; t <= (tier ?? Tiers); t++)
                    sum += _cells[Cell(r, p, t)];
        return sum;
    }

    private static int Cell(int rarity, int position, int tier) => (((rarity * Positions) + position) * Tiers) + tier - 1;
}
