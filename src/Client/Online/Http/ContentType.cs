namespace Zarn.Online.Http;

/// <summary>The form of a request's or an answer's body.</summary>
public enum ContentType
{
    /// <summary>The answer doesn't say.</summary>
    Invalid = -1,

    /// <summary>Also everything that isn't XML: not every service names its JSON correctly.</summary>
    Json = 0,

    Xml = 1,
}

/// <summary>The names of the forms on the wire.</summary>
internal static class ContentTypes
{
    private const string Json = "application/json", Xml = "application/xml";

    public static string GetName(this ContentType type) => type == ContentType.Xml ? Xml : Json;

    /// <summary>The form that a header names; null when there is no header.</summary>
    public static ContentType Parse(string? header) =>
        header is null ? ContentType.Invalid : header.Contains(Xml, StringComparison.Ordinal) ? ContentType.Xml : ContentType.Json;
}
