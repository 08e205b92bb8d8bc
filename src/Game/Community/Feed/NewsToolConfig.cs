namespace Zarn.Community.Feed;

/// <summary>How the league's news tool is asked.</summary>
internal static class NewsToolConfig
{
    /// <summary>Posts a page.</summary>
    public const int PageSize = 10;

    /// <summary>So many posts before the end the next page is asked for.</summary>
    public const int PageLoadThreshold = 3;

    /// <summary>Stands in a tag between its kind and its value.</summary>
    public const char Splitter = ':';

    /// <summary>What tags call the kinds of choices.</summary>
    public static IReadOnlyDictionary<string, CommunityOptions.Type> TypesByRemoteKey { get; } = new Dictionary<string, CommunityOptions.Type>
    {
        ["author"] = CommunityOptions.Type.Author,
        ["tag"] = CommunityOptions.Type.Tag,
    };
}
