using Zarn.Store.Cards;

namespace Zarn.Store.Crafting;

/// <summary>The yield of recycled cards.</summary>
public sealed record DustConfig
{
    /// <summary>The id of the league's configuration.</summary>
    public Guid Id { get; init; }

    public DustData Dusting { get; init; } = new();

    /// <summary>The yield of one card; null for a card that can't be recycled.</summary>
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

/// <summary>The yield of a card by rarity, level by level.</summary>
public sealed record DustData
{
    public List<DustInfo> Common { get; init; } = [];

    public List<DustInfo> Premium { get; init; } = [];

    public List<DustInfo> Legendary { get; init; } = [];

    public List<DustInfo> Unique { get; init; } = [];
}

/// <summary>The yield of a card of one level.</summary>
public sealed record DustInfo
{
    public int CardLevel { get; init; }

    /// <summary>The amount of dust.</summary>
    public uint DustValue { get; init; }

    /// <summary>The number of coins.</summary>
    public uint SoftValue { get; init; }
}
