using System.Text.Json;
using Zarn.Core;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;

namespace Zarn.Events;

/// <summary>Rewards that wait for the player. So far it asks for them and hands out none.</summary>
internal sealed class ClaimManager(OnlineSDK online) : IClaimManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Claims, FeatureClaimsCode.Fetch, LogCategory.Claims) { Retry = RetryConfig.ClaimFetch };

    public Task StartGameplay() =>
        online.Send<JsonElement>(ZarnHttpRequest.Get($"{online.Urls.Resource("claims", 1)}?spaceId={online.Urls.SpaceId}&offset=0&limit=100&state=pending"), _fetch);
}
