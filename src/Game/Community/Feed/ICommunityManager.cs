using Zarn.Online;

namespace Zarn.Community.Feed;

/// <summary>The community's feed, a page at a time.</summary>
public interface ICommunityManager
{
    /// <summary>Which posts the next page will have. When this changes to other posts, the feed has to begin again with the first page.</summary>
    ILive<CommunityOptions> Options { get; }

    /// <summary>Requests a page, from 0. The first one is never cached, and the later ones continue it.</summary>
    Task<OnlineAsyncResult<CommunityPage>> RequestPage(int pageIndex, CancellationToken cancellationToken);

    /// <summary>Chooses posts by author or subject; without any, all posts are shown.</summary>
    void RequestOptions(params IEnumerable<CommunityOptions.Choice> chosen);
}
