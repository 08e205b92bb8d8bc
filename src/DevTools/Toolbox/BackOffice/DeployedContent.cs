using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using Zarn.DevTools.Toolbox.BackOffice.Inbox;
using Zarn.LiveOps.Popups;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>A text in another language.</summary>
/// <param name="Path">Its place in the content, such as "Title.RawText".</param>
public sealed record LocalizedValue(string Path = "", string Value = "");

/// <summary>A message in the form in which its author has entered it.</summary>
public sealed record MessageFull : MessageBase
{
    [ContainsLocalizedField]
    public JsonObject Data { get; init; } = [];

    public string Segment { get; init; } = "";

    /// <summary>The only player who gets it; null for everybody.</summary>
    public Guid? ProfileId { get; init; }

    public IReadOnlyDictionary<string, LocalizedValue[]> Languages { get; init; } = new Dictionary<string, LocalizedValue[]>();
}

/// <summary>A popup in the form in which its author has entered it.</summary>
public sealed record PopupFull : PopupBase<JsonElement>
{
    private static readonly JsonElement _noContent = JsonSerializer.SerializeToElement(new JsonObject());

    public PopupFull() => Data = _noContent;

    public IReadOnlyList<string> Triggers { get; init; } = [];

    public uint PriorityCampaign { get; init; }

    public uint PriorityPopup { get; init; }

    /// <summary>The older form of <see cref="PopupBase{TData}.FatigueSeconds"/>, which is used when both are given.</summary>
    public double? FatigueHours
    {
        get => FatigueSeconds / 3600;
        init => FatigueSeconds ??= value * 3600;
    }

    public TimeSpan? ResetTimeOfDay { get; init; }

    [JsonConverter(typeof(JsonStringEnumConverter<DayOfWeek>))]
    public DayOfWeek? ResetDayOfWeek { get; init; }

    public TimeSpan? VisibilityEndOffset { get; init; }

    public TimeSpan? UserDuration { get; init; }

    public string Segment { get; init; } = "";

    /// <summary>The only player who gets it; null for everybody.</summary>
    public Guid? ProfileId { get; init; }

    public IReadOnlyDictionary<string, LocalizedValue[]> Languages { get; init; } = new Dictionary<string, LocalizedValue[]>();
}
