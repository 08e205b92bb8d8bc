namespace Zarn.Community.Feed;

/// <summary>The posts that have come so far, the newest first, and which page continues them.</summary>
internal sealed class FeedPosts
{
    private readonly List<CommunityItemData> _items = [];
    private int _total;

    public int Count => _items.Count;

    public bool HasMore => NextPage * NewsToolConfig.PageSize < _total;

    /// <summary>The page that comes next. Some of its posts may be here already.</summary>
    public int NextPage { get; private set; }

    public CommunityItemData this[int index] => _items[index];

    /// <summary>Takes a first page that was asked for anew.</summary>
    /// <returns>How many posts came above the others; null when it doesn't reach down to them, so that all begins anew.</returns>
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
        // There may be more that the league couldn't tell. Better to ask for some once more than to miss one.
        NextPage = Math.Max(1, Count / NewsToolConfig.PageSize);
        // Pictures are made after the post.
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

    /// <summary>Forgets all but the first page.</summary>
    public void Shorten()
    {
        if (Count <= NewsToolConfig.PageSize)
            return;
        _items.RemoveRange(NewsToolConfig.PageSize, Count - NewsToolConfig.PageSize);
        NextPage = 1;
    }
}
