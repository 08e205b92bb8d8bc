using Zarn.League.Hosting;

namespace Zarn.League.Community;

/// <summary>The community's feed, still empty, and the units in which advertisements are shown.</summary>
internal sealed class CommunityArea : IArea
{
    private static readonly string[] _none = [];
    private static readonly object _noUnits = new { Google = _none, Apple = _none, Samsung = _none };

    public void Map(Routes routes)
    {
        routes.Gateway.Get("v2/profiles/{profileId}/news", (_, _) =>
            new { News = Array.Empty<object>(), Pagination = new { Total = 0, Offset = 0 } });
        routes.Gateway.Get("v2/spaces/{spaceId}/news/tags", (_, _) => new { tags = Array.Empty<object>() });
        routes.Files.Get("adunits/ads", (_, _) => new
        {
            Banner = new[] { Unit("banner", "native standard") },
            Rewarded = new[] { Unit("rewarded", "standard") },
            Interstitial = new[] { Unit("interstitial", "standard"), Unit("interstitial-reward", "standard riv") },
        });
        // Tools that build the game ask which libraries it needs for advertisements: none.
        routes.Files.Get("adunits", (call, _) => new
        {
            GameId = call.Query("gameId") ?? "",
            Version = call.Query("version") ?? "",
            BundleId = "",
            Extras = new { },
            Mediation = new { Id = "", Name = "", Version = "", GoogleAppId = "", iOSAppId = "", SamsungAppId = "", Extras = new { } },
            Dependencies = new { Google = _none, Apple = _none, Engine = _none },
            Ads = new { Rewarded = _noUnits, Interstitial = _noUnits, Banner = _noUnits },
        });
    }

    private static object Unit(string id, string segment) => new { Id = id, Segment = segment };
}
