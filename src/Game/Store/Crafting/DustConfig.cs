using Zarn.Store.Cards;

namespace Zarn.Store.Crafting;

/// <summary>What cards turn into.</summary>
public sealed record DustConfig
{
    /// <summary>Which of the league's configurations it is.</summary>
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

/// <summary>The worth of cards, level by level, for each rarity.</summary>
public sealed record DustData
{
    public List<DustInfo> Common { get; init; } = [];

    public List<DustInfo> Premium { get; init; } = [];

    public List<DustInfo> Legendary { get; init; } = [];

    public List<DustInfo> Unique { get; init; } = [];
}

/// <summary>What a card of one level turns into.</summary>
public sealed record DustInfo
{
    public int CardLevel { get; init; }

    /// <summary>Dust.</summary>
    public uint DustValue { get; init; }

    /// <summary>Coins.</summary>
    public uint SoftValue { get; init; }
}
