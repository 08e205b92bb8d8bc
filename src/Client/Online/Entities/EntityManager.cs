using System.Globalization;
using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Online.Datas;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Online.Entities;

/// <summary>Fetches published content page by page, and large objects from their storage.</summary>
public sealed class EntityManager(OnlineSDK online, CacheManager cache, ServerTimeManager serverTime) : IOnlineManager
{
    private static readonly OnlineCall _fetchPage = new(FeatureCode.Entity, FeatureEntityCode.FetchSpaceEntity, LogCategory.Entity)
    {
        Retry = RetryConfig.SpaceEntities,
    };

    private static readonly OnlineCall _fetchObject = new(FeatureCode.Entity, FeatureEntityCode.FetchExtended, LogCategory.Entity)
    {
        Retry = RetryConfig.SpaceEntitiesExtended,
    };

    /// <summary>
    /// Finds all entities that match a filter, with their objects. An entity that can't be read is left out, and one whose object can't
    /// be fetched comes without it. If a page can't be fetched, the whole search fails. For objects of any form use
    /// <see cref="System.Text.Json.JsonElement"/>.
    /// </summary>
    public async Task<OnlineAsyncResult<List<SpaceEntity<T>>>> RequestSpaceEntity<T>(
        SearchFilter filter, OnlineCache cache, ResultRange? range = null, CancellationToken cancellationToken = default) where T : notnull
    {
        (uint offset, uint limit) = range is { Limit: > 0 } given ? given : ResultRange.Default;
        List<SpaceEntity<T>> found = [];
        bool isFull = true;
        for (; isFull; offset += limit)
        {
            string url = PageUrl(filter, offset, limit);
            OnlineCall call = _fetchPage with { Cache = CacheOfPage(cache, offset, limit) };
            OnlineAsyncResult<Page> page = await RequestPage(url, call, cancellationToken).ConfigureAwait(false);
            if (page.Failed)
                return page.Error;
            // Entities that can't be read are left out, but count when deciding whether there is another page.
            isFull = page.Result.Entities.GetArrayLength() >= limit;
            found.AddRange(page.Result.Entities.Deserialize<List<SpaceEntity<T>>>(JsonHelper.Options)!);
        }
        SpaceEntity<T>[] whole = await Task.WhenAll(found.Select(entity => WithObject(entity, cache, cancellationToken))).ConfigureAwait(false);
        return new List<SpaceEntity<T>>(whole);
    }

    private string PageUrl(SearchFilter filter, uint offset, uint limit)
    {
        string url = string.Create(CultureInfo.InvariantCulture, $"{online.Urls.Resource("spacesEntities", 2)}?offset={offset}&limit={limit}");
        if (filter.Tags.Count > 0)
            url += $"&tags={Uri.EscapeDataString(string.Join(',', filter.Tags))}";
        return string.IsNullOrEmpty(filter.Type) ? url : $"{url}&type={Uri.EscapeDataString(filter.Type)}";
    }

    private async Task<OnlineAsyncResult<Page>> RequestPage(string url, OnlineCall call, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<Page> page = await Ask().ConfigureAwait(false);
        if (page.Failed || !HasExpiredAddress(page.Result))
            return page;
        // Addresses in a cached page may have stopped working, so it is fetched again.
        cache.RevokeCache(call.Cache!);
        return await Ask().ConfigureAwait(false);

        async Task<OnlineAsyncResult<Page>> Ask()
        {
            OnlineAsyncResult<Page> answer = await online.Send<Page>(ZarnHttpRequest.Get(url), call, cancellationToken).ConfigureAwait(false);
            return answer.IsSuccess && answer.Result.Entities.ValueKind != JsonValueKind.Array
                ? ServiceError.CreateZarnError(FeatureCode.Entity, FeatureEntityCode.FetchSpaceEntity, (int)PlatformZarnCode.FailedDeserialization)
                : answer;
        }
    }

    private bool HasExpiredAddress(Page page)
    {
        DateTime now = serverTime.UtcNow;
        return page.Entities.Deserialize<List<StoredElsewhere>>(JsonHelper.Options)!.Exists(entity => entity.ExtendedStorage?.ExpirationTime <= now);
    }

    private async Task<SpaceEntity<T>> WithObject<T>(SpaceEntity<T> entity, OnlineCache cache, CancellationToken cancellationToken) where T : notnull
    {
        if (entity.ExtendedStorage is not { } storage || !storage.Provider.Equals(ExtendedStorage.S3, StringComparison.OrdinalIgnoreCase))
            return entity;
        // The revision is part of the cache key, so an object is fetched again only when it has changed.
        OnlineCall call = _fetchObject with { Cache = cache with { Version = entity.Revision, Part = $"extended_{entity.EntityId}" } };
        ZarnHttpRequest request = ZarnHttpRequest.Get(storage.GetUrl) with { Access = RequestAccess.Open };
        OnlineAsyncResult<T> stored = await online.Send<T>(request, call, cancellationToken).ConfigureAwait(false);
        return entity with { Obj = stored.Result };
    }

    /// <summary>Where a page is saved. Its size is part of the cache key, because pages of another size hold other entries.</summary>
    internal static OnlineCache CacheOfPage(OnlineCache cache, uint offset, uint limit) => cache with { PageNumber = offset / limit, Part = $"{limit}" };

    private sealed record Page
    {
        public JsonElement Entities { get; init; }
    }

    private sealed record StoredElsewhere
    {
        public ExtendedStorage? ExtendedStorage { get; init; }
    }
}
