using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.LiveOps.Popups;

/// <summary>Whether a player has seen or finished a popup.</summary>
[UnknownAs(None)]
public enum PopupStatus
{
    None = 0,
    Displayed = 1,
    Completed = 2,
}

/// <summary>Identifies a popup. The id alone isn't enough, because campaigns may share one.</summary>
public record PopupId
{
    public string Id { get; init; } = "";

    public string CampaignId { get; init; } = "";

    /// <summary>Whether both are the same popup. Equality also compares what else a popup holds.</summary>
    internal bool IsSame(PopupId other) => Id == other.Id && CampaignId == other.CampaignId;
}

/// <summary>What all popups of the back office have in common.</summary>
/// <typeparam name="TData">The type of the content.</typeparam>
public abstract record PopupBase<TData> : PopupId
{
    public string Version { get; init; } = "";

    public string GroupId { get; init; } = "";

    public DateTime StartDateTime { get; init; }

    public DateTime? EndDateTime { get; init; }

    /// <summary>After how many seconds the count of its displays starts again at zero.</summary>
    public double? FatigueSeconds { get; init; }

    /// <summary>How often it may be shown; null for never.</summary>
    public ulong? FatigueCount { get; init; }

    public string Type { get; init; } = "";

    public TData? Data { get; init; }
}

/// <summary>A popup with one player's progress.</summary>
public record Popup<TData> : PopupBase<TData>
{
    public string Language { get; init; } = "";

    public PopupStatus Status { get; init; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public DateTime? DisplayedLast { get; init; }

    public ulong DisplayCount { get; init; }

    public DateTime? CompletedLast { get; init; }

    public ulong CompleteCount { get; init; }

    public DateTime? LastReset { get; init; }

    public DateTime? NextReset { get; init; }

    public ulong? RemainingCount { get; init; }

    public DateTime? VisibilityEndDateTime { get; init; }

    /// <summary>Popups with a lower number come first.</summary>
    public int Order { get; init; }
}

/// <summary>A popup of any kind, with unparsed content.</summary>
public sealed record Popup : Popup<JsonElement>;
