using Zarn.Events;
using Zarn.Online;

namespace Zarn.Clans;

/// <summary>The manager of the players' clubs, made with what it needs.</summary>
internal sealed class ClansManagers(OnlineSDK online, BasicManagers basics, EventsManagers events)
{
    public IClanManager Clans { get; } = online.Add(
        new ClanManager(online, basics.Errands, basics.Clock, basics.Switches, basics.Notices, basics.Cache, basics.Entities, events.Claims));
}
