using System.Text.Json.Serialization;
using Zarn.Core.Json;
using Zarn.Store.Cards;

namespace Zarn.Store.Offers;

/// <summary>What an offer says of itself beyond what it takes and gives.</summary>
public sealed record OfferObj
{
    public static readonly OfferObj None = new();

    public Guid PackId { get; init; }

    /// <summary>Which large banner a bundle has.</summary>
    public string BundleType { get; init; } = "";

    public Guid GroupBundleID { get; init; }

    /// <summary>What its packs promise, for the page of odds.</summary>
    public ProbabilityBundle? Probabilities { get; init; }

    public OfferUiData? UI { get; init; }

    public EFTUEOfferType FTUEOfferType { get; init; } = EFTUEOfferType.Invalid;

    /// <summary>The drill that a <see cref="EFTUEOfferType.TrainingCamp"/> reward belongs to, from 1.</summary>
    public int TrainingCampEventId { get; init; }
}

/// <summary>How and where the shop shows an offer.</summary>
public sealed record OfferUiData
{
    public int? Level { get; init; }

    public string PrefabKey { get; init; } = "";

    /// <summary>The text that names a bundle.</summary>
    public long? LocalizationId { get; init; }

    public int? SortingIndex { get; init; }

    /// <summary>Comes with the offer. Who owns this token has bought it before, and can't do so again.</summary>
    public string OneTimePurchaseToken { get; init; } = "";
}

/// <summary>The odds of a pack. All shares are parts of 1.</summary>
public sealed record ProbabilityBundle
{
    public IReadOnlyList<CardBundle> Cards { get; init; } = [];

    public IReadOnlyList<DrawsBundle> Draws { get; init; } = [];

    public RarityBundle? Rarities { get; init; }

    public PositionBundle? Positions { get; init; }
}

/// <summary>How cards of one rarity and position spread over the tiers.</summary>
public sealed record CardBundle
{
    public RarityType RarityType { get; init; } = RarityType.common;

    public CardPosition Position { get; init; }

    public IReadOnlyList<TierBundle> Tiers { get; init; } = [];
}

/// <summary>So many cards of one rarity for sure.</summary>
public sealed record DrawsBundle
{
    public RarityType RarityType { get; init; } = RarityType.common;

    public PlayerFantasyType PlayerFantasyType { get; init; }

    public int Quantity { get; init; }

    public int MinTier { get; init; }

    public int MaxTier { get; init; }
}

/// <summary>The share of each tier.</summary>
public sealed record TierBundle
{
    [JsonPropertyName("1")]
    public float T1 { get; init; }

    [JsonPropertyName("2")]
    public float T2 { get; init; }

    [JsonPropertyName("3")]
    public float T3 { get; init; }

    [JsonPropertyName("4")]
    public float T4 { get; init; }

    [JsonPropertyName("5")]
    public float T5 { get; init; }
}

/// <summary>The share of each rarity.</summary>
public sealed record RarityBundle
{
    public float Premium { get; init; }

    public float Legendary { get; init; }

    public float Common { get; init; }
}

/// <summary>The share of each position.</summary>
public sealed record PositionBundle
{
    public float QB { get; init; }

    public float RB { get; init; }

    public float WR { get; init; }

    public float TE { get; init; }

    public float K { get; init; }
}

/// <summary>How odds call a rarity. The names are those on the wire.</summary>
[UnknownAs(common)]
public enum RarityType
{
    dynasty = 0,
    common = 1,
    premium = 2,
    legendary = 3,
}

/// <summary>Which athletes a draw chooses from.</summary>
[UnknownAs(all)]
public enum PlayerFantasyType
{
    all = 0,

    /// <summary>The three best of each team and position.</summary>
    top3 = 1,
}

/// <summary>What a first-time reward is for.</summary>
[UnknownAs(Invalid)]
public enum EFTUEOfferType
{
    Introduction = 0,

    /// <summary>Linking the guest to an account.</summary>
    ConnectionIncentive = 1,
    WelcomePack = 2,
    TrainingCamp = 3,
    Invalid = int.MaxValue,
}
