/*
 * Fetches the feed's posts and the tags they can be chosen by, and holds the options that decide
 * which posts a page has. RequestPage is the way in: for the first page it drops the cached pages,
 * fetches posts and tags together and starts over if the options changed meanwhile, while later
 * pages go straight to FetchPage. The options change through RequestOptions, through newly fetched
 * tags in Offer and through a change of language. Init and Shutdown belong together, since they
 * add and remove the handler of a static event.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Community.Feed;

/// <summary>Reads the feed from the league.</summary>
public sealed class CommunityManager(OnlineSDK online, CacheManager cache) : ICommunityManager, IOnlineManager
{
    /// <summary>
    /// FetchPage derives a key for each page and choice from this one; the bare key is the one that
    /// is revoked.
    /// </summary>
    private static readonly OnlineCache _pages = new(ECacheName.NewstoolPages);
    private static readonly OnlineCall _fetchNews = new(FeatureCode.Community, FeatureCommunityCode.FetchNews, LogCategory.Community);
    private static readonly OnlineCall _fetchTags = new(FeatureCode.Community, FeatureCommunityCode.FetchTags, LogCategory.Community) { Cache = new OnlineCache(ECacheName.NewstoolTags) };

    /// <summary>The posts that the log has named because they can't be read.</summary>
    private readonly HashSet<string> _unreadable = [];

    private readonly Live<CommunityOptions> _options = new(new CommunityOptions { Language = LocalizationDB.ActiveLocaleCode });

    public ILive<CommunityOptions> Options => _options;

    public void Init() => LocalizationDB.Language.Changed += OnLanguageChanged;

    public void Shutdown() => LocalizationDB.Language.Changed -= OnLanguageChanged;

    public async Task<OnlineAsyncResult<CommunityPage>> RequestPage(int pageIndex, CancellationToken cancellationToken)
    {
        if (pageIndex > 0)
            return await FetchPage(pageIndex, cancellationToken);
        while (true)
        {
            CommunityOptions asked = _options.Value;
            // The league counts pages from its newest post at this moment, so the cached later pages don't fit to this one.
            cache.RevokeCache(_pages);
            // Sent before the page is awaited, so that both requests run at the same time.
            Task<OnlineAsyncResult<RequestTagsResponse>> fetchingTags = online.Send<RequestTagsResponse>(ZarnHttpRequest.Get($"{online.Urls.Resource("newstoolTags", 2)}"), _fetchTags, cancellationToken);
            OnlineAsyncResult<CommunityPage> page = await FetchPage(pageIndex, cancellationToken);
            OnlineAsyncResult<RequestTagsResponse> tags = await fetchingTags;
            // The first page needs both answers. Either failure gives this one error, whereas a
            // later page returns the error of its own request.
            if (page.Failed || tags.Failed)
                return ServiceError.CreateZarnError(FeatureCode.Community, FeatureCommunityCode.FetchConfigs);
            Offer(tags.Result.GetChoices());
            // The choice may have changed while the league answered, because of the player or because the league no longer offers what was chosen.
            if (asked.AskForTheSame(_options.Value))
                return page;
        }
    }

    /// <summary>
    /// Choices that aren't offered are dropped silently. Until the first tags have arrived nothing
    /// is offered, so nothing can be chosen.
    /// </summary>
    public void RequestOptions(params IEnumerable<CommunityOptions.Choice> chosen) =>
        _options.Value = _options.Value with { Chosen = chosen.Where(_options.Value.Offered.Contains).ToHashSet() };

    private void Offer(IEnumerable<CommunityOptions.Choice> choices)
    {
        CommunityOptions before = _options.Value;
        HashSet<CommunityOptions.Choice> offered = [.. choices];
        // Compared as sets, so the same tags in another order change nothing. If a chosen tag is
        // no longer offered, it leaves Chosen too, and RequestPage then asks again without it.
        if (!offered.SetEquals(before.Offered))
            _options.Value = before with { Offered = offered, Chosen = before.Chosen.Where(offered.Contains).ToHashSet() };
    }

    private async Task<OnlineAsyncResult<CommunityPage>> FetchPage(int pageIndex, CancellationToken cancellationToken)
    {
        string chosen = string.Concat(_options.Value.Chosen.Select(static choice => $",{KeyOf(choice.Type)}{NewsToolConfig.Splitter}{Uri.EscapeDataString(choice.Value)}"));
        string url = $"{online.Urls.Resource("newstoolItems", 2)}?spaceId={online.Urls.SpaceId}&limit={NewsToolConfig.PageSize}&offset={pageIndex * NewsToolConfig.PageSize}{chosen}";
        // The cache key holds the page and the choice but not the language, which is why
        // OnLanguageChanged has to revoke the pages.
        OnlineCall call = _fetchNews with { Cache = _pages with { PageNumber = (uint)pageIndex, Part = chosen } };
        OnlineAsyncResult<RequestPageResponse> page = await online.Send<RequestPageResponse>(ZarnHttpRequest.Get(url), call, cancellationToken);
        if (page.Failed)
            return page.Error;
        foreach ((int index, RequestPageResponse.NewsData post) in page.Result.News.Index())
        {
            // An empty id is normal and passes. Add comes last, so only unreadable ids are
            // remembered, and each such post is logged once. The post itself stays in the page.
            if (post.Obj.ClanId is { Length: > 0 } clan && !Guid.TryParse(clan, out _) && _unreadable.Add(post.NewsId))
                Logger.ErrorAll(LogCategory.Community, "Failed to parse news item {0} with message: {1}", index, $"{clan} is no club's id");
        }
        return page.Result.GetCommunityPage(pageIndex);
    }

    /// <summary>Discards the cached posts, which are in the old language.</summary>
    private void OnLanguageChanged()
    {
        if (_options.Value.Language == LocalizationDB.ActiveLocaleCode)
            return;
        // Revoked before the options change, so that whoever reacts to the change doesn't get
        // pages in the old language.
        cache.RevokeCache(_pages);
        _options.Value = _options.Value with { Language = LocalizationDB.ActiveLocaleCode };
    }

    /// <summary>
    /// Looks the dictionary up backwards. First throws for a type without an entry, so a new type
    /// needs one in TypesByRemoteKey.
    /// </summary>
    private static string KeyOf(CommunityOptions.Type type) => NewsToolConfig.TypesByRemoteKey.First(key => key.Value == type).Key;
}
