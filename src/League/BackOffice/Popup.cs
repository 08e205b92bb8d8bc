using System.Text.Json.Serialization;

namespace Zarn.League.BackOffice;

/// <summary>A window that the client opens by itself, within a period and a limited number of times.</summary>
internal sealed record Popup : Mail
{
    public DateTime StartDateTime { get; init; }
    public DateTime? EndDateTime { get; init; }

    /// <summary>How often it may be shown before it has to pause; null for never.</summary>
    public int? FatigueCount { get; init; }

    /// <summary>The length of that pause.</summary>
    public double? FatigueSeconds { get; init; }

    /// <summary>The same in hours, under an older name.</summary>
    public double? FatigueHours { get; init; }

    /// <summary>The lowest number is shown first; among equal ones, the lowest <see cref="PriorityPopup"/>.</summary>
    public int PriorityCampaign { get; init; }
    public int PriorityPopup { get; init; }

    // Saved for the tools. The league doesn't use them.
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

/// <summary>What a player has done with a popup. A completed one isn't shown again.</summary>
internal sealed record PopupState
{
    public PopupStatus Status { get; init; }
    public DateTime? DisplayedLast { get; init; }
    public int DisplayCount { get; init; }
    public DateTime? CompletedLast { get; init; }
    public int CompleteCount { get; init; }
    public DateTime? LastReset { get; init; }
    public DateTime? NextReset { get; init; }

    /// <summary>The state at a moment: the count starts again when its pause is over.</summary>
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
