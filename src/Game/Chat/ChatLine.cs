using System.Text.Json.Serialization;

namespace Zarn.Chat;

/// <summary>A line of the chat as the league sent it, or one that exists only on this device.</summary>
internal sealed record ChatLine
{
    /// <summary>The number of messages that the league hasn't numbered yet. They stand below all others.</summary>
    public const long Unnumbered = long.MaxValue;

    public DataType Type { get; init; } = DataType.None;

    /// <summary>Its number, from 1 and without gaps. A line that exists only here has that of the line above it.</summary>
    public long Id { get; init; }

    /// <summary>Real Unix milliseconds.</summary>
    public long Timestamp { get; init; }

    public Guid MemberId { get; init; }

    public string Message { get; init; } = "";

    /// <summary>Rises with each change to the line.</summary>
    public int Revision { get; init; }

    public Dictionary<Guid, int> Reactions { get; init; } = [];

    public Guid? Key { get; init; }

    /// <summary>Orders lines with the same number that exist only here; 0 for lines from the league.</summary>
    [JsonIgnore]
    public int Order { get; init; }

    /// <summary>Whether an own message has waited for long or was refused.</summary>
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
