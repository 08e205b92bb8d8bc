namespace Zarn.Community.Feed;

/// <summary>A page of the feed.</summary>
/// <param name="Items">Its posts, the newest first.</param>
/// <param name="PageIndex">Its index, from 0.</param>
/// <param name="TotalExpected">How many posts there are in all.</param>
public sealed record CommunityPage(IReadOnlyList<CommunityItemData> Items, int PageIndex, int TotalExpected);
