using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Community.Feed;

/// <summary>Asks the league's news tool for the feed.</summary>
public sealed class CommunityManager(OnlineSDK online, CacheManager cache) : ICommunityManager, IOnlineManager
{
    private static readonly OnlineCache _pages = new(ECacheName.NewstoolPages), _tags = new(ECacheName.NewstoolTags);
    private static readonly OnlineCall _fetchNews = new(FeatureCode.Community, FeatureCommunityCode.FetchNews, LogCategory.Community);
    private static readonly OnlineCall _fetchTags = new(FeatureCode.Community, FeatureCommunityCode.FetchTags, LogCategory.Community) { Cache = _tags };

    private string _language = "";

    public event Action<CommunityOptions>? OnOptionsChanged;

    public event Action? OnConflict;

    public CommunityOptions Options { get; private set; } = new([], []);

    public void Init() => LocalizationDB.Language.Changed += OnLanguageChanged;

    public void Shutdown()
    {
        LocalizationDB.Language.Changed -= OnLanguageChanged;
        (OnOptionsChanged, OnConflict) = (null, null);
    }

    public async Task<OnlineAsyncResult<CommunityPage>> RequestPage(int pageIndex, CancellationToken cancellationToken)
    {
        if (pageIndex > 0)
            return await FetchPage(pageIndex, cancellationToken);
        while (true)
        {
            (CommunityOptions asked, string language) = (Options, _language = LocalizationDB.ActiveLocaleCode);
            // The league counts from its newest post of this moment on, so what is kept of other pages doesn't continue this one.
            cache.RevokeCache(_pages);
            Task<OnlineAsyncResult<RequestTagsResponse>> fetchingTags = online.Send<RequestTagsResponse>(ZarnHttpRequest.Get($"{online.Urls.Resource("newstoolTags", 2)}"), _fetchTags, cancellationToken);
            OnlineAsyncResult<CommunityPage> page = await FetchPage(pageIndex, cancellationToken);
            OnlineAsyncResult<RequestTagsResponse> tags = await fetchingTags;
            if (page.Failed || tags.Failed)
                return ServiceError.CreateZarnError(FeatureCode.Community, FeatureCommunityCode.FetchConfigs);
            Options = new CommunityOptions(tags.Result.GetChoices(), Options.Chosen);
            // Meanwhile the player may have wanted something else, or the league has dropped what was chosen.
            if (language == _language && Options.Chosen.SetEquals(asked.Chosen))
                return page;
        }
    }

    public void RequestOptions(params IEnumerable<CommunityOptions.Choice> chosen)
    {
        CommunityOptions options = new(Options.Offered, chosen);
        if (options.Chosen.SetEquals(Options.Chosen))
            return;
        Options = options;
        Guard.Raise(OnOptionsChanged, options);
    }

    private async Task<OnlineAsyncResult<CommunityPage>> FetchPage(int pageIndex, CancellationToken cancellationToken)
    {
        string chosen = string.Concat(Options.Chosen.Select(static choice => $",{KeyOf(choice.Type)}{NewsToolConfig.Splitter}{Uri.EscapeDataString(choice.Value)}"));
        string url = $"{online.Urls.Resource("newstoolItems", 2)}?spaceId={online.Urls.SpaceId}&limit={NewsToolConfig.PageSize}&offset={pageIndex * NewsToolConfig.PageSize}{chosen}";
        OnlineCall call = _fetchNews with { Cache = _pages with { PageNumber = (uint)pageIndex, Part = chosen } };
        OnlineAsyncResult<RequestPageResponse> page = await online.Send<RequestPageResponse>(ZarnHttpRequest.Get(url), call, cancellationToken);
        return page.IsSuccess ? page.Result.GetCommunityPage(pageIndex) : page.Error;
    }

    /// <summary>Posts are in the language that they were asked for in.</summary>
    private void OnLanguageChanged()
    {
        if (_language.Length == 0 || _language == LocalizationDB.ActiveLocaleCode)
            return;
        _language = LocalizationDB.ActiveLocaleCode;
        cache.RevokeCache(_pages);
        Guard.Raise(OnConflict);
    }

    private static string KeyOf(CommunityOptions.Type type) => NewsToolConfig.TypesByRemoteKey.First(key => key.Value == type).Key;
}
