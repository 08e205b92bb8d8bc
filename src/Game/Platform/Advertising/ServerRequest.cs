using Zarn.Online;
using Zarn.Online.Http;
using Zarn.Online.Retries;

namespace Zarn.Platform.Advertising;

/// <summary>Sends requests to the service that knows the advertising units.</summary>
internal sealed class ServerRequest(OnlineSDK online, Version appVersion)
{
    private const string Platform = "google";

    /// <summary>The units as JSON; empty when there are none or the service doesn't answer.</summary>
    public Task<string> GetAdsJsonAsync(string gameId, CancellationToken gone) => Request($"/ads?gameId={gameId}&version={appVersion}&platform={Platform}", gone);

    /// <summary>The service's whole configuration for a version of the game, for tools.</summary>
    public Task<string> GetConfigJsonAsync(string gameId, CancellationToken gone) => Request($"/?gameId={gameId}&version={appVersion}", gone);

    private async Task<string> Request(string path, CancellationToken gone)
    {
        ZarnHttpRequest request = ZarnHttpRequest.Get(online.Urls.AdUnits + path) with { Access = RequestAccess.Open };
        OnlineAsyncResult<ZarnHttpResponse> answer = await online.RegisterCustomAsyncRequest(request, retryPolicy: RetryPolicy.Default, cancellationToken: gone);
        if (answer.IsSuccess)
            return answer.Result.Json;
        Logger.WarningLocal(LogCategory.Ads, "{0}: {1}", request, answer.Result?.ToString() ?? "no answer");
        return "";
    }
}
