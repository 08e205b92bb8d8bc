namespace Zarn.League.World.Cards;

/// <summary>What there is of an athlete to collect: a line of `content/cards.json`.</summary>
/// <param name="Name">For those who edit the file; the athlete himself is known by his id.</param>
/// <param name="Tier">How good he is among those of his position, from 1. Draws and odds go by it.</param>
/// <param name="Top3">One of the three best of his team.</param>
/// <param name="FreeAgent">The card that anybody may field without owning it, as long as his team lends him.</param>
/// <param name="Lent">Whether he plays for everybody. Of each team the best runner and the best receiver play only for who has their card.</param>
public sealed record AthleteCards(
    Guid Athlete, string Name, int Tier, bool Top3, Guid FreeAgent, CardSeries Common, CardSeries? Premium = null, CardSeries? Legendary = null, bool Lent = true);

/// <summary>One athlete in one rarity. The ids of higher levels and of their offers follow from the first level's.</summary>
/// <param name="Booster">The points that the card adds to, such as "RushingYards".</param>
public sealed record CardSeries(Guid Id, string Booster)
{
    private const int LastByte = 15;
    private const byte Recycling = 0x40;
    private const byte LevelUp = 0x80;

    public Guid Card(int level) => Variant((byte)(level - 1));

    /// <summary>The offer that takes the card and gives dust and coins.</summary>
    public Guid RecyclingOffer(int level) => Variant((byte)(Recycling + level));

    /// <summary>The offer that makes it the next level's card.</summary>
    public Guid LevelUpOffer(int level) => Variant((byte)(LevelUp + level));

    private Guid Variant(byte change)
    {
        Span<byte> bytes = stackalloc byte[16];
        Id.TryWriteBytes(bytes);
        bytes[LastByte] ^= change;
        return new Guid(bytes);
    }
}
