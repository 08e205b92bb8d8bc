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

    public SanctionType Type { get; init; }

    public string BehaviorName { get; init; } = "";

    public string BehaviorDescription { get; init; } = "";

    public int SanctionDurationSeconds { get; init; }

    public DateTime? PenaltiesStartTime { get; init; }

    public DateTime? PenaltiesEstimatedEndTime { get; init; }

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
