using Zarn.Online;
using Zarn.Online.Http;

namespace Zarn.Accounts;

/// <summary>Knows where the files are.</summary>
internal sealed class CdnService(OnlineSDK online) : ICdnService
{
    private const int NotThere = 404;

    // News may have a server of their own.
    public string GetUri(string resource) => $"{(resource.StartsWith("News", StringComparison.Ordinal) ? online.Urls.NewsCdn : online.Urls.Cdn)}/{resource}";

    public Task<OnlineAsyncResult<T>> FetchJsonResourceAsync<T>(string resource, OnlineCall call, CancellationToken cancellationToken) where T : notnull =>
        online.Send<T>(ZarnHttpRequest.Get(GetUri(resource)) with { Access = RequestAccess.Open }, call with { Expected = [.. call.Expected, NotThere] }, cancellationToken);
}
