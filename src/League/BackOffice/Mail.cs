using System.Text.Json.Nodes;
using Zarn.League.Hosting;

namespace Zarn.League.BackOffice;

/// <summary>
/// Something that the back office sends to players: a popup or a letter. Spelt as its tools put it, and kept like that: most of
/// it is for the client alone.
/// </summary>
internal abstract record Mail
{
    private const string English = "en";

    public required string Id { get; init; }

    /// <summary>What it belongs to. Without one it is an orphan.</summary>
    public string CampaignId { get; init; } = "";
    public string Version { get; init; } = "";
    public string GroupId { get; init; } = "";
    public string Type { get; init; } = "";

    /// <summary>The content, of any members, in English.</summary>
    public JsonObject Data { get; init; } = [];
    public string Segment { get; init; } = "";

    /// <summary>The only one who gets it; everybody when absent.</summary>
    public Guid? ProfileId { get; init; }

    /// <summary>What is different in other languages.</summary>
    public Dictionary<string, LocalizedValue[]> Languages { get; init; } = [];

    /// <summary>The content in a language, and which it is: that of the country, else that of its neighbours, else English.</summary>
    public (JsonObject Data, string Language) In(string? locale)
    {
        string wanted = locale ?? English;
        string? known = Languages.Keys.FirstOrDefault(one => one.Equals(wanted, StringComparison.OrdinalIgnoreCase))
            ?? Languages.Keys.FirstOrDefault(one => LanguageOf(one).Equals(LanguageOf(wanted), StringComparison.OrdinalIgnoreCase));
        JsonObject data = Data.DeepClone().AsObject();
        foreach (LocalizedValue value in known is null ? [] : Languages[known])
            value.Put(data);
        return (data, known ?? English);
    }

    private static string LanguageOf(string locale) => locale.Split('-')[0];
}

/// <summary>A value for one place of the content, such as "Title.RawText".</summary>
internal sealed record LocalizedValue(string Path, JsonNode? Value)
{
    public void Put(JsonObject data)
    {
        string[] path = Path.Split('.');
        foreach (string member in path[..^1])
        {
            if (data[member] is not JsonObject)
                data[member] = new JsonObject();
            data = data[member]!.AsObject();
        }
        data[path[^1]] = Value?.DeepClone();
    }
}

/// <summary>Names one thing that was sent.</summary>
internal sealed record MailKey(string Id, string CampaignId = "");

/// <summary>Reads a status by its name, in any letter case.</summary>
internal static class MailStatus
{
    public static T Read<T>(string name) where T : struct, Enum =>
        Enum.TryParse(name, ignoreCase: true, out T status) && Enum.IsDefined(status) ? status : throw Refusal.Unreadable($"There is no status {name}");
}
