namespace Zarn.Store.Crafting;

/// <summary>What cards turn into.</summary>
public sealed record DustConfig
{
    public Guid Id { get; init; }

    public DustData Dusting { get; init; } = new();

    /// <summary>What one card turns into; absent for cards that can't be turned to dust.</summary>
    public DustInfo? GetDustInfoByCardValue(CardRarity cardRarity, int cardLevel)
    {
        List<DustInfo>? levels = cardRarity switch
        {
            CardRarity.Common => Dusting.Common,
            CardRarity.Premium => Dusting.Premium,
            CardRarity.Legendary => Dusting.Legendary,
            CardRarity.Unique => Dusting.Unique,
            _ => null,
        };
        return levels?.Find(level => level.CardLevel == cardLevel);
    }
}
