using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Web;

namespace Zarn.DevTools.Toolbox.BackOffice.Parameters;

/// <summary>Points from one thing of the back office to another: a picture, an item, an offer.</summary>
/// <param name="ReferenceType">What it points to, such as "x-item".</param>
/// <param name="ReferentialId">The table in which that stands.</param>
/// <param name="DataId">Its place there.</param>
[JsonConverter(typeof(FenwoldReferenceConverter))]
public sealed record FenwoldReference(string ReferenceType, string ReferentialId, string DataId, string? SubDataId = null, string? Version = null)
{
    private const string Host = "fenwold";

    /// <summary>Reads one.</summary>
    /// <param name="reference">Such as "x-item://fenwold?refId=cards&amp;dataId=9".</param>
    /// <param name="referenceType">What it must point to; anything when absent.</param>
    /// <exception cref="FormatException">It is none.</exception>
    public static FenwoldReference Parse(string reference, string? referenceType = null)
    {
        if (!TryGetReference(reference, out Uri? uri))
            throw new FormatException($"{reference} is not a Fenwold reference");
        if (referenceType is not null && uri.Scheme != referenceType)
            throw new FormatException($"{uri} is not a Fenwold reference of type {referenceType}");
        System.Collections.Specialized.NameValueCollection query = HttpUtility.ParseQueryString(uri.Query);
        return Read("refId") is { } table && Read("dataId") is { } data
            ? new FenwoldReference(uri.Scheme, table, data, Read("subDataId"), Read("version"))
            : throw new FormatException($"{uri} is not a valid Fenwold reference");

        string? Read(string key) => query[key] is { } value && !string.IsNullOrWhiteSpace(value) ? value : null;
    }

    /// <summary>Whether a text points somewhere, and where to. What it needs beyond that, only <see cref="Parse"/> tells.</summary>
    public static bool TryGetReference(string? reference, [NotNullWhen(true)] out Uri? uriReference) =>
        Uri.TryCreate(reference, UriKind.Absolute, out uriReference) && IsFenwoldReference(uriReference);

    public static bool IsFenwoldReference([NotNullWhen(true)] Uri? uriReference) => uriReference is { IsAbsoluteUri: true, Host: Host };

    /// <summary>What a reference points to, such as "x-item"; absent for what is none.</summary>
    public static string? GetFenwoldReferenceType(Uri? uriReference) => IsFenwoldReference(uriReference) ? uriReference.Scheme : null;

    /// <summary>The same for content of the back office, where a blank or wrong one is none.</summary>
    public static FenwoldReference? Read(string reference, string referenceType)
    {
        if (string.IsNullOrWhiteSpace(reference))
            return null;
        try
        {
            return Parse(reference, referenceType);
        }
        catch (FormatException)
        {
            Logger.ErrorLocal(LogCategory.Online, "Failed to parse FenwoldReference from URI: '{0}'", reference);
            return null;
        }
    }

    public override string ToString() =>
        $"{ReferenceType}://{Host}?refId={Escape(ReferentialId)}&dataId={Escape(DataId)}{(SubDataId is null ? "" : $"&subDataId={Escape(SubDataId)}")}{(Version is null ? "" : $"&version={Escape(Version)}")}";

    /// <summary>An "&amp;" in a value would end it.</summary>
    private static string Escape(string value) => Uri.EscapeDataString(value);
}

/// <summary>Reads references where they stand as a text.</summary>
public sealed class FenwoldReferenceConverter : JsonConverter<FenwoldReference>
{
    public override FenwoldReference Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        try
        {
            return FenwoldReference.Parse(reader.GetString()!);
        }
        catch (Exception odd) when (odd is FormatException or InvalidOperationException)
        {
            throw new JsonException(odd.Message, odd);
        }
    }

    public override void Write(Utf8JsonWriter writer, FenwoldReference value, JsonSerializerOptions options) => throw new NotSupportedException("Cannot serialize with this converter");
}
