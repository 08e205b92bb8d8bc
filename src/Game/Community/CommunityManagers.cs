using Zarn.Community.Feed;
using Zarn.Community.Films;
using Zarn.Online;

namespace Zarn.Community;

/// <summary>The managers of the community's feed, each made with what it needs.</summary>
internal sealed class CommunityManagers(OnlineSDK online, BasicManagers basics, OnlineSettings settings)
{
    public NewsEventManager Reports { get; } = online.Add(new NewsEventManager(online));

    public CommunityManager Feed { get; } = online.Add(new CommunityManager(online, basics.Cache));

    public VideoHelper Films { get; } = new(settings.Downloads);
}
