namespace Zarn.League.World.Cards;

/// <summary>The cards that exist of an athlete: a line of `content/cards.json`.</summary>
/// <param name="Name">For people who edit the file. The league knows the athlete by his id.</param>
/// <param name="Tier">How good he is for his position, from 1 for the best. The odds of packs depend on it.</param>
/// <param name="Top3">Whether he is one of the three best of his team.</param>
/// <param name="FreeAgent">The id of the card that every manager may field without owning it, if the athlete is lent.</param>
/// <param name="Lent">Whether every manager may field him. The best runner and the best receiver of each team play only for managers
/// who own their card.</param>
public sealed record AthleteCards(
    Guid Athlete, string Name, int Tier, bool Top3, Guid FreeAgent, CardSeries Common, CardSeries? Premium = null, CardSeries? Legendary = null, bool Lent = true);

/// <summary>An athlete's cards of one rarity, one for each level. Their ids, and those of their offers, follow from the first level's.</summary>
/// <param name="Booster">The points that the card adds to, such as "RushingYards".</param>
public sealed record CardSeries(Guid Id, string Booster)
{
    private const int LastByte = 15;
    private const byte Recycling = 0x40;
    private const byte LevelUp = 0x80;

    public Guid Card(int level) => Variant((byte)(level - 1));

    /// <summary>The offer that exchanges the card for dust and coins.</summary>
    public Guid RecyclingOffer(int level) => Variant((byte)(Recycling + level));

    /// <summary>The offer that exchanges the card for one of the next level.</summary>
    public Guid LevelUpOffer(int level) => Variant((byte)(LevelUp + level));

    private Guid Variant(byte change)
    {
        Span<byte> bytes = stackalloc byte[16];
        Id.TryWriteBytes(bytes);
        bytes[LastByte] ^= change;
        return new Guid(bytes);
    }
}
