using System.Text.Json.Serialization;

namespace Zarn.Chat;

/// <summary>A line as the league tells it, or one that stands on this screen alone.</summary>
internal sealed record ChatLine
{
    /// <summary>Where lines stand that the league hasn't numbered yet: below all others.</summary>
    public const long Unnumbered = long.MaxValue;

    public DataType Type { get; init; } = DataType.None;

    /// <summary>From 1, without gaps. A line of our own borrows that of the one above it.</summary>
    public long Id { get; init; }

    /// <summary>Real Unix milliseconds.</summary>
    public long Timestamp { get; init; }

    public Guid MemberId { get; init; }

    public string Message { get; init; } = "";

    /// <summary>Rises with everything that happens to it.</summary>
    public int Revision { get; init; }

    public Dictionary<Guid, int> Reactions { get; init; } = [];

    public Guid? Key { get; init; }

    /// <summary>Tells lines of our own apart that stand at the same place; 0 for those of the league.</summary>
    [JsonIgnore]
    public int Order { get; init; }

    /// <summary>Whether an own message has waited for long, or was refused.</summary>
    [JsonIgnore]
    public bool IsNotSent { get; init; }

    /// <summary>Whether the league has refused it because the player may not write.</summary>
    [JsonIgnore]
    public bool IsForbidden { get; init; }

    [JsonIgnore]
    public bool IsTold => Order == 0;

    [JsonIgnore]
    public DateTime Time => DateTimeOffset.FromUnixTimeMilliseconds(Math.Clamp(Timestamp, 0, 253402300799999)).UtcDateTime;
}
