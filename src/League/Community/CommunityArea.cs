using Zarn.League.Hosting;

namespace Zarn.League.Community;

/// <summary>The community's feed, still empty, and the units in which advertisements are shown.</summary>
internal sealed class CommunityArea : IArea
{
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
    }

    private static object Unit(string id, string segment) => new { Id = id, Segment = segment };
}
