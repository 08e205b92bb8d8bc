using System.Text.Json;

namespace Zarn.Online.Sdk;

/// <summary>A season of rewards, with tiers that the player reaches one after another.</summary>
public sealed record SeasonInfo
{
    public Guid SeasonId { get; init; }

    public DateTime ApplicabilityStartsAt { get; init; }

    public DateTime ApplicabilityEndsAt { get; init; }

    public DateTime VisibilityStartsAt { get; init; }

    public DateTime? VisibilityEndsAt { get; init; }

    public DateTime? BankingEndsAt { get; init; }

    public Guid BattlePassSeasonItemId { get; init; }

    public Guid? BattlePassSeasonOfferId { get; init; }

    public string SeasonDisplayName { get; init; } = "";

    public string SeasonDisplayDescription { get; init; } = "";

    /// <summary>The item that counts the player's progress.</summary>
    public Guid ProgressionItemId { get; init; }

    public Guid? ProgressionOfferId { get; init; }

    public string ProgressionItemDisplayName { get; init; } = "";

    public Guid? CurrencyItemId { get; init; }

    public uint TiersCount { get; init; }

    /// <summary>The progress that each tier needs, unless it sets its own.</summary>
    public uint TiersInterval { get; init; }

    public List<string> Images { get; init; } = [];

    public List<string> PrimaryStoreLinks { get; init; } = [];

    public List<SeasonTier> Tiers { get; init; } = [];

    public List<string> Tags { get; init; } = [];

    public uint MaximumSeasonRepetitions { get; init; }

    public JsonElement Object { get; init; }

    public int BankingMode { get; init; }
}
