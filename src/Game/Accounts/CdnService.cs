using Zarn.Online;
using Zarn.Online.Http;

namespace Zarn.Accounts;

/// <summary>Knows where the files are.</summary>
internal sealed class CdnService(OnlineSDK online) : ICdnService
{
    public string GetUri(string resource) => $"{online.Urls.Cdn}/{resource}";

    public Task<OnlineAsyncResult<T>> FetchJsonResourceAsync<T>(string resource, OnlineCall call, CancellationToken cancellationToken) where T : notnull =>
        online.Send<T>(ZarnHttpRequest.Get(GetUri(resource)) with { Access = RequestAccess.Open }, call, cancellationToken);
}
