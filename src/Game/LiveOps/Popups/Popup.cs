using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.LiveOps.Popups;

/// <summary>How far a player has come with a popup.</summary>
[UnknownAs(None)]
public enum PopupStatus
{
    None = 0,
    Displayed = 1,
    Completed = 2,
}

/// <summary>Which popup it is: those of several campaigns may share an id.</summary>
public record PopupId
{
    public string Id { get; init; } = "";

    public string CampaignId { get; init; } = "";
}

/// <summary>What the back office says of every popup.</summary>
/// <typeparam name="TData">What it shows.</typeparam>
public abstract record PopupBase<TData> : PopupId
{
    public string Version { get; init; } = "";

    public string GroupId { get; init; } = "";

    public DateTime StartDateTime { get; init; }

    public DateTime? EndDateTime { get; init; }

    /// <summary>After how long its displays are counted anew.</summary>
    public double? FatigueSeconds { get; init; }

    /// <summary>How often it may be shown; without a number never.</summary>
    public ulong? FatigueCount { get; init; }

    public string Type { get; init; } = "";

    public TData? Data { get; init; }
}

/// <summary>A popup as one player has it.</summary>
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

    /// <summary>Lower ones come first.</summary>
    public int Order { get; init; }
}

/// <summary>A popup of any kind, whose content isn't read yet.</summary>
public sealed record Popup : Popup<JsonElement>;
