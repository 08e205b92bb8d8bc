using System.Text.Json.Serialization;
using Zarn.Core.Json;
using Zarn.Store.Cards;

namespace Zarn.Store.Offers;

/// <summary>An offer's look, odds and conditions, beside the items that it exchanges.</summary>
public sealed record OfferObj
{
    public static readonly OfferObj None = new();

    public Guid PackId { get; init; }

    /// <summary>The kind of a bundle, which decides its large banner.</summary>
    public string BundleType { get; init; } = "";

    public Guid GroupBundleID { get; init; }

    /// <summary>The odds of its packs, for the page of odds.</summary>
    public ProbabilityBundle? Probabilities { get; init; }

    public OfferUiData? UI { get; init; }

    public EFTUEOfferType FTUEOfferType { get; init; } = EFTUEOfferType.Invalid;

    /// <summary>The drill that a <see cref="EFTUEOfferType.TrainingCamp"/> reward belongs to, from 1.</summary>
    public int TrainingCampEventId { get; init; }

    /// <summary>All of this as the league has sent it; empty when the data don't come from there.</summary>
    [JsonIgnore]
    public string Raw { get; init; } = "";
}

/// <summary>How and where the shop shows an offer.</summary>
public sealed record OfferUiData
{
    public int? Level { get; init; }

    public string PrefabKey { get; init; } = "";

    /// <summary>The text that names a bundle.</summary>
    public long? LocalizationId { get; init; }

    public int? SortingIndex { get; init; }

    /// <summary>A token that comes with the offer. A player who has it can't buy the offer again.</summary>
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

/// <summary>A guaranteed number of cards of one rarity.</summary>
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

/// <summary>The rarities in odds. The names are those on the wire.</summary>
[UnknownAs(common)]
public enum RarityType
{
    dynasty = 0,
    common = 1,
    premium = 2,
    legendary = 3,
}

/// <summary>The athletes among whom a draw chooses.</summary>
[UnknownAs(all)]
public enum PlayerFantasyType
{
    all = 0,

    /// <summary>The three best of each team and position.</summary>
    top3 = 1,
}

/// <summary>The occasion of a first-time reward.</summary>
[UnknownAs(Invalid)]
public enum EFTUEOfferType
{
    Introduction = 0,

    /// <summary>Connecting a guest's profile to an account.</summary>
    ConnectionIncentive = 1,
    WelcomePack = 2,
    TrainingCamp = 3,
    Invalid = int.MaxValue,
}
