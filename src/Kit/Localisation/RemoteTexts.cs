using System.Text.Json;
using System.Text.Json.Serialization;

namespace Zarn.Localisation;

/// <summary>The file with which the league can replace built-in texts.</summary>
internal sealed record RemoteTexts(string Version, IReadOnlyDictionary<LanguageID, IReadOnlyList<RemoteTexts.Text>> Languages)
{
    private static readonly JsonSerializerOptions _options = new()
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
        Converters = { new JsonStringEnumConverter<LanguageID>() },
    };

    private enum Source
    {
        Local = 0,
        Remote = 1,
    }

    /// <summary>Reads the file; null if any part of it is broken.</summary>
    public static RemoteTexts? Read(ReadOnlySpan<byte> json)
    {
        try
        {
            if (JsonSerializer.Deserialize<Data>(json, _options) is not { } data)
                return null;
            return new RemoteTexts(
                $"{(data.VersionSource == Source.Remote ? "R" : "L")} {data.VersionLastUpdate}",
                data.LanguageSets.ToDictionary(entry => entry.LanguageSet.Language, entry => entry.LanguageSet.Strings));
        }
        catch (Exception broken) when (broken is JsonException or ArgumentException)
        {
            Logger.WarningAll(LogCategory.Core, "The league's texts are broken, the built-in ones stay: {0}", broken.Message);
            return null;
        }
    }

    // The records in lists are structs: a null among them then makes the file unreadable, instead of failing later where the list is used.
    [method: JsonConstructor]
    internal readonly record struct Text([property: JsonPropertyName("uniqueID")] long UniqueID, [property: JsonPropertyName("content")] string Content);

    private sealed record Data(IReadOnlyList<LanguageDB> LanguageSets, string VersionLastUpdate, Source VersionSource);

    [method: JsonConstructor]
    private readonly record struct LanguageDB(LanguageLocalizationSet LanguageSet);

    private sealed record LanguageLocalizationSet(LanguageID Language, IReadOnlyList<Text> Strings);
}
