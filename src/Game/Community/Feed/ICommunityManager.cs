using Zarn.Online;

namespace Zarn.Community.Feed;

/// <summary>The community's feed, a page at a time.</summary>
public interface ICommunityManager
{
    /// <summary>Which posts the next page will be of. When others are wanted than before, whoever shows posts begins anew.</summary>
    ILive<CommunityOptions> Options { get; }

    /// <summary>Asks for a page, from 0. The first one is always new, and the others continue it.</summary>
    Task<OnlineAsyncResult<CommunityPage>> RequestPage(int pageIndex, CancellationToken cancellationToken);

    /// <summary>Wants only posts with one of these from now on; with none of them, all.</summary>
    void RequestOptions(params IEnumerable<CommunityOptions.Choice> chosen);
}
