namespace Zarn.Community.Feed;

/// <summary>Constants for requests to the league's feed.</summary>
internal static class NewsToolConfig
{
    /// <summary>Posts a page.</summary>
    public const int PageSize = 10;

    /// <summary>The next page is requested when the player is this many posts from the end.</summary>
    public const int PageLoadThreshold = 3;

    /// <summary>Separates the kind of a tag from its value.</summary>
    public const char Splitter = ':';

    /// <summary>The kinds of tags by their names on the wire.</summary>
    public static IReadOnlyDictionary<string, CommunityOptions.Type> TypesByRemoteKey { get; } = new Dictionary<string, CommunityOptions.Type>
    {
        ["author"] = CommunityOptions.Type.Author,
        ["tag"] = CommunityOptions.Type.Tag,
    };
}
