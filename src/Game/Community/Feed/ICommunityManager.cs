using Zarn.Online;

namespace Zarn.Community.Feed;

/// <summary>The community's feed, a page at a time.</summary>
public interface ICommunityManager
{
    /// <summary>Raised when other posts are wanted: whoever shows some begins anew.</summary>
    event Action<CommunityOptions>? OnOptionsChanged;

    /// <summary>Raised when what was told before doesn't fit what is told now: whoever shows posts begins anew.</summary>
    event Action? OnConflict;

    /// <summary>By what posts can be chosen. Known once the first page has come.</summary>
    CommunityOptions Options { get; }

    /// <summary>Asks for a page, from 0. The first one is always new, and the others continue it.</summary>
    Task<OnlineAsyncResult<CommunityPage>> RequestPage(int pageIndex, CancellationToken cancellationToken);

    /// <summary>Wants only posts with one of these from now on; with none of them, all.</summary>
    void RequestOptions(params IEnumerable<CommunityOptions.Choice> chosen);
}
