using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Web;

namespace Zarn.DevTools.Toolbox.BackOffice.Parameters;

/// <summary>A reference in the back office's data, to a picture, an item or an offer.</summary>
/// <param name="ReferenceType">The kind of target, such as "x-item".</param>
/// <param name="ReferentialId">The table in which the target is.</param>
/// <param name="DataId">The target's id in that table.</param>
[JsonConverter(typeof(FenwoldReferenceConverter))]
public sealed record FenwoldReference(string ReferenceType, string ReferentialId, string DataId, string? SubDataId = null, string? Version = null)
{
    private const string Host = "fenwold";

    /// <summary>Parses a reference.</summary>
    /// <param name="reference">Such as "x-item://fenwold?refId=cards&amp;dataId=9".</param>
    /// <param name="referenceType">The kind of target that it must have; null for any.</param>
    /// <exception cref="FormatException">The text is no such reference.</exception>
    public static FenwoldReference Parse(string reference, string? referenceType = null)
    {
        if (!TryGetReference(reference, out Uri? uri))
            throw new FormatException($"{reference} is not a Fenwold reference");
        if (referenceType is not null && uri.Scheme != referenceType)
            throw new FormatException($"{uri} is not a Fenwold reference of type {referenceType}");
        return Parse(uri);
    }

    /// <summary>Parses the address of a reference, whatever its host.</summary>
    /// <exception cref="FormatException">It lacks the table or the id.</exception>
    public static FenwoldReference Parse(Uri uri)
    {
        System.Collections.Specialized.NameValueCollection query = HttpUtility.ParseQueryString(uri.Query);
        return Read("refId") is { } table && Read("dataId") is { } data
            ? new FenwoldReference(uri.Scheme, table, data, Read("subDataId"), Read("version"))
            : throw new FormatException($"{uri} is not a valid Fenwold reference");

        string? Read(string key) => query[key] is { } value && !string.IsNullOrWhiteSpace(value) ? value : null;
    }

    /// <summary>Whether a text is a reference. Only <see cref="Parse(string, string?)"/> checks that it is complete.</summary>
    public static bool TryGetReference(string? reference, [NotNullWhen(true)] out Uri? uriReference) =>
        Uri.TryCreate(reference, UriKind.Absolute, out uriReference) && IsFenwoldReference(uriReference);

    public static bool IsFenwoldReference([NotNullWhen(true)] Uri? uriReference) => uriReference is { IsAbsoluteUri: true, Host: Host };

    /// <summary>The kind of target, such as "x-item"; null when it isn't a reference.</summary>
    public static string? GetFenwoldReferenceType(Uri? uriReference) => IsFenwoldReference(uriReference) ? uriReference.Scheme : null;

    /// <summary>The same as <see cref="Parse(string, string?)"/>, but null when the text is empty or wrong.</summary>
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
        $"{ReferenceType}://{Host}?refId={Escape(ReferentialId)}&dataId={Escape(DataId)}{Optional("subDataId", SubDataId)}{Optional("version", Version)}";

    private static string Optional(string key, string? value) => string.IsNullOrWhiteSpace(value) ? "" : $"&{key}={Escape(value)}";

    /// <summary>Escapes characters that would end the value, such as "&amp;".</summary>
    private static string Escape(string value) => Uri.EscapeDataString(value);
}

/// <summary>Reads references from text. They are never written.</summary>
public sealed class FenwoldReferenceConverter : FenwoldReferenceConverter<FenwoldReference>
{
    protected override FenwoldReference GetResult(FenwoldReference reference) => reference;
}

/// <summary>Reads what references lead to, for members that hold the target itself.</summary>
public abstract class FenwoldReferenceConverter<TResult> : JsonConverter<TResult>
{
    public override TResult? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        try
        {
            return reader.GetString() is { } text ? GetResult(FenwoldReference.Parse(text)) : default;
        }
        catch (Exception odd) when (odd is FormatException or InvalidOperationException)
        {
            throw new JsonException(odd.Message, odd);
        }
    }

    public override void Write(Utf8JsonWriter writer, TResult value, JsonSerializerOptions options) => throw new NotSupportedException("Cannot serialize with this converter");

    /// <summary>Finds the target of a reference.</summary>
    protected abstract TResult GetResult(FenwoldReference reference);
}
