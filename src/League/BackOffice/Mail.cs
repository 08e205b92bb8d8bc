using System.Text.Json.Nodes;
using Zarn.League.Hosting;

namespace Zarn.League.BackOffice;

/// <summary>
/// Something that the back office sends to players: a popup or a letter. It is saved with the members that its tools write, because
/// only the client uses most of them.
/// </summary>
internal abstract record Mail
{
    private const string English = "en";

    public required string Id { get; init; }

    /// <summary>The campaign that it belongs to; empty when there is none.</summary>
    public string CampaignId { get; init; } = "";
    public string Version { get; init; } = "";
    public string GroupId { get; init; } = "";
    public string Type { get; init; } = "";

    /// <summary>The content in English, an object with any members.</summary>
    public JsonObject Data { get; init; } = [];
    public string Segment { get; init; } = "";

    /// <summary>The only player who gets it; null for everybody.</summary>
    public Guid? ProfileId { get; init; }

    /// <summary>By language, the values of the content that differ from English.</summary>
    public Dictionary<string, LocalizedValue[]> Languages { get; init; } = [];

    /// <summary>
    /// The content in the best language there is, and which that is: the exact one, else the same language of another country, else
    /// English.
    /// </summary>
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

/// <summary>A value and its place in the content, such as "Title.RawText".</summary>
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

/// <summary>Identifies a popup or a letter.</summary>
[Name]
internal sealed record MailKey(string Id, string CampaignId = "");

/// <summary>Reads a status by its name, in any letter case.</summary>
internal static class MailStatus
{
    public static T Read<T>(string name) where T : struct, Enum =>
        Enum.TryParse(name, ignoreCase: true, out T status) && Enum.IsDefined(status) ? status : throw Refusal.Unreadable($"There is no status {name}");
}
