using System.Text.Json.Serialization;

namespace Zarn.Accounts.Sanctions;

/// <summary>A notice of moderation to the player.</summary>
public sealed record SanctionNotification
{
    /// <summary>What has happened to the sanction.</summary>
    [JsonIgnore]
    public SanctionChange Change { get; init; }

    /// <summary>Which sanction it is about.</summary>
    [JsonPropertyName("SanctionType")]
    public Guid SanctionTypeId { get; init; }

    /// <summary>The player's account at the publisher's. Like the next four it is for tools.</summary>
    public Guid VelAccountId { get; init; }

    public string Username { get; init; } = "";

    public string Country { get; init; } = "";

    public string PreferredLanguage { get; init; } = "";

    public string LocaleCode { get; init; } = "";

    public SanctionType Type { get; init; }

    public string BehaviorName { get; init; } = "";

    public string BehaviorDescription { get; init; } = "";

    public int SanctionDurationSeconds { get; init; }

    /// <summary>Its length in deeds of the player, for sanctions that count those in place of time.</summary>
    public int? SanctionDurationActivity { get; init; }

    public DateTime? PenaltiesStartTime { get; init; }

    public DateTime? PenaltiesEstimatedEndTime { get; init; }

    /// <summary>When moderation began to take the sanction back.</summary>
    public DateTime? PenaltiesRemovalStartTime { get; init; }

    /// <summary>The same three times as numbers, as the league sends them.</summary>
    public long? PenaltiesStartEpochTime { get; init; }

    public long? PenaltiesEstimatedEndEpochTime { get; init; }

    public long? PenaltiesRemovalEpochStartTime { get; init; }

    public Kind Obj { get; init; } = new();

    /// <summary>What kind of notice it is.</summary>
    public sealed record Kind
    {
        public SanctionCategory Category { get; init; }
    }
}

/// <summary>What has become of a sanction or a warning.</summary>
public enum SanctionChange
{
    Activated,

    /// <summary>Its time is over.</summary>
    Expired,

    /// <summary>Moderation has taken it back.</summary>
    Lifted,
}
