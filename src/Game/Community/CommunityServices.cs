using Zarn.Accounts;
using Zarn.Clans;
using Zarn.Community.Feed;
using Zarn.Community.Films;
using Zarn.Online.Parameters;
using Zarn.Store;
using Zarn.UI.Pictures;

namespace Zarn.Community;

/// <summary>What the community tab needs of the rest of the game.</summary>
public sealed record CommunityServices
{
    public required ClanServices ClanServices { get; init; }

    public required ICommunityManager Feed { get; init; }

    public required ImageHelper Images { get; init; }

    public required VideoHelper Films { get; init; }

    /// <summary>The address of a file on the content server; null for an empty name.</summary>
    public required Func<string, Uri?> FindFile { get; init; }

    public required IWays Ways { get; init; }

    public IFeatureSwitchesManager Switches => ClanServices.Switches;

    /// <summary>Reports to the league which posts are read.</summary>
    public NewsEventManager? Reports { get; init; }

    /// <summary>Takes the services of the player who is signed in.</summary>
    internal static CommunityServices Of(CdnService files, CommunityManagers community, ImageHelper images, ClanServices clanServices, IWays ways) => new()
    {
        ClanServices = clanServices,
        Feed = community.Feed,
        Images = images,
        Films = community.Films,
        FindFile = resource => resource.Length > 0 && Uri.TryCreate(files.GetUri(resource), UriKind.Absolute, out Uri? address) ? address : null,
        Ways = ways,
        Reports = community.Reports,
    };
}
