using Zarn.Online.Datas;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Online.Entities;

/// <summary>Finds published content.</summary>
public interface IEntityManager : IOnlineManager
{
    /// <summary>
    /// All entities that match, with their objects. Those whose object can't be read are left out of the list or come without it;
    /// when a page can't be had, the whole search has failed. For objects of any shape take <see cref="System.Text.Json.JsonElement"/>.
    /// </summary>
    Task<OnlineAsyncResult<List<SpaceEntity<T>>>> RequestSpaceEntity<T>(
        SearchFilter filter, OnlineCache cache, ResultRange? range = null, CancellationToken cancellationToken = default) where T : notnull;
}
