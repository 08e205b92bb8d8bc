using Zarn.Online;
using Zarn.Online.Http;

namespace Zarn.Accounts;

/// <summary>Reads files from the content server, which are the same for all players.</summary>
public sealed class CdnService(OnlineSDK online) : IOnlineManager
{
    private const int NotThere = 404;

    /// <summary>The address of a file, by its path such as "EventV2/2024REG_Week5.json". News may have a server of their own.</summary>
    public string GetUri(string resource) => $"{(resource.StartsWith("News", StringComparison.Ordinal) ? online.Urls.NewsCdn : online.Urls.Cdn)}/{resource}";

    /// <summary>
    /// Reads a file into a record. A missing file is normal, so it isn't reported: <see cref="Online.Errors.Code.IsNotFound"/> tells it from
    /// real failures.
    /// </summary>
    public Task<OnlineAsyncResult<T>> FetchJsonResourceAsync<T>(string resource, OnlineCall call, CancellationToken cancellationToken) where T : notnull =>
        online.Send<T>(ZarnHttpRequest.Get(GetUri(resource)) with { Access = RequestAccess.Open }, call with { Expected = [.. call.Expected, NotThere] }, cancellationToken);
}
