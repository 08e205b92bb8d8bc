namespace Zarn.Community.Feed;

/// <summary>The authors and subjects that posts can be chosen by, as the league sends them.</summary>
internal sealed record RequestTagsResponse
{
    public List<TagData> Tags { get; init; } = [];

    /// <summary>The choices, without unreadable ones.</summary>
    public IEnumerable<CommunityOptions.Choice> GetChoices()
    {
        foreach (TagData tag in Tags)
        {
            if (tag.Name.Split(NewsToolConfig.Splitter) is not [var kind, var value])
                Logger.ErrorAll(LogCategory.Community, "Invalid tag format: {0}", tag.Name);
            else if (!NewsToolConfig.TypesByRemoteKey.TryGetValue(kind, out CommunityOptions.Type type))
                Logger.WarningAll(LogCategory.Community, "Unknown tag type: {0}", kind);
            else
                yield return new CommunityOptions.Choice(type, value);
        }
    }

    internal sealed record TagData
    {
        public string Name { get; init; } = "";
    }
}
