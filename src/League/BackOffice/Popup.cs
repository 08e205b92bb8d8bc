using System.Text.Json.Serialization;

namespace Zarn.League.BackOffice;

/// <summary>A window that comes up by itself, within a time and so many times.</summary>
internal sealed record Popup : Mail
{
    public DateTime StartDateTime { get; init; }
    public DateTime? EndDateTime { get; init; }

    /// <summary>How often it may be shown; absent, it never is.</summary>
    public int? FatigueCount { get; init; }

    /// <summary>After which it may be shown as often again.</summary>
    public double? FatigueSeconds { get; init; }

    /// <summary>The same by an older name.</summary>
    public double? FatigueHours { get; init; }

    /// <summary>The lower, the earlier; of equal ones those of the lower <see cref="PriorityPopup"/> come first.</summary>
    public int PriorityCampaign { get; init; }
    public int PriorityPopup { get; init; }

    // Kept for the tools, without any effect.
    public string[] Triggers { get; init; } = [];
    public string? ResetTimeOfDay { get; init; }
    public string? ResetDayOfWeek { get; init; }
    public string? VisibilityEndOffset { get; init; }
    public string? UserDuration { get; init; }

    [JsonIgnore]
    public TimeSpan? Rest => (FatigueSeconds ?? (FatigueHours * 3600)) is { } seconds ? TimeSpan.FromSeconds(seconds) : null;

    public bool IsOpen(DateTime now) => StartDateTime <= now && !(EndDateTime <= now);
}

[JsonConverter(typeof(JsonStringEnumConverter<PopupStatus>))]
internal enum PopupStatus
{
    None,
    Displayed,
    Completed,
}

/// <summary>How a player stands to a popup. What they have completed doesn't come back.</summary>
internal sealed record PopupState
{
    public PopupStatus Status { get; init; }
    public DateTime? DisplayedLast { get; init; }
    public int DisplayCount { get; init; }
    public DateTime? CompletedLast { get; init; }
    public int CompleteCount { get; init; }
    public DateTime? LastReset { get; init; }
    public DateTime? NextReset { get; init; }

    /// <summary>Counts from zero again when the time for that has come.</summary>
    public PopupState At(DateTime now) => NextReset <= now ? Begin(NextReset.Value) : this;

    public PopupState Change(PopupStatus status, TimeSpan? rest, DateTime now) => status switch
    {
        PopupStatus.Displayed => this with
        {
            Status = Status == PopupStatus.Completed ? Status : status,
            DisplayCount = DisplayCount + 1,
            DisplayedLast = now,
            NextReset = NextReset ?? (now + rest),
        },
        PopupStatus.Completed => this with { Status = status, CompleteCount = CompleteCount + 1, CompletedLast = now },
        _ => Begin(now) with { Status = status },
    };

    private PopupState Begin(DateTime now) => this with
    {
        Status = Status == PopupStatus.Completed ? Status : PopupStatus.None,
        DisplayCount = 0,
        LastReset = now,
        NextReset = null,
    };
}
