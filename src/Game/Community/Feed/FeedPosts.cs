namespace Zarn.Community.Feed;

/// <summary>The posts loaded so far, the newest first, and which page comes next.</summary>
internal sealed class FeedPosts
{
    private readonly List<CommunityItemData> _items = [];
    private int _total;

    public int Count => _items.Count;

    public bool HasMore => NextPage * NewsToolConfig.PageSize < _total;

    /// <summary>The index of the next page. Some of its posts may be loaded already.</summary>
    public int NextPage { get; private set; }

    public CommunityItemData this[int index] => _items[index];

    /// <summary>Adds the new posts of a first page that was requested again.</summary>
    /// <returns>How many were added above the others; null when the page and the loaded posts don't overlap, so that it has replaced them.</returns>
    public int? Renew(CommunityPage first)
    {
        _total = first.TotalExpected;
        int above = Count == 0 ? -1 : first.Items.ToList().FindIndex(item => item.ItemId == _items[0].ItemId);
        if (above < 0)
        {
            _items.Clear();
            _items.AddRange(first.Items);
            NextPage = 1;
            return null;
        }
        _items.InsertRange(0, first.Items.Take(above));
        // The new posts have moved the others to later pages. Rounded down, since a post that is loaded twice is better than a missing one.
        NextPage = Math.Max(1, Count / NewsToolConfig.PageSize);
        // A post may have got its picture only after it was first loaded.
        for (int i = above; i < first.Items.Count; i++)
            if (_items.FindIndex(item => item.ItemId == first.Items[i].ItemId) is var known and >= 0)
                _items[known] = first.Items[i];
        return above;
    }

    /// <summary>Adds a page below the others.</summary>
    public void Append(CommunityPage next)
    {
        _total = next.TotalExpected;
        NextPage = next.PageIndex + 1;
        HashSet<string> known = [.. _items.Select(static item => item.ItemId)];
        _items.AddRange(next.Items.Where(item => known.Add(item.ItemId)));
    }

    /// <summary>Removes all but the first page.</summary>
    public void Shorten()
    {
        if (Count <= NewsToolConfig.PageSize)
            return;
        _items.RemoveRange(NewsToolConfig.PageSize, Count - NewsToolConfig.PageSize);
        NextPage = 1;
    }
}
