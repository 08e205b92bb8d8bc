/*
 * Builds the event objects in its constructor from the services passed in and keeps them for its
 * own lifetime. Constructing the event manager loads nothing: it listens after Init and fetches
 * after StartGameplay.
 */
using Zarn.Accounts;
using Zarn.Events.Weeks;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.Store;

namespace Zarn.Events;

/// <summary>What knows the events, the player's line-ups and rewards, each with what it needs.</summary>
internal sealed class EventsServices
{
    public EventsServices(OnlineSDK online, OnlineServices basics, AccountsServices accounts, SportsDataServices sports, StoreServices store)
    {
        Config = new EventConfigManager(basics.Config);
        // The accessor is created here and kept only by the event manager, which fetches each
        // week's events through it.
        Events = new EventManager(online, sports.Season, sports.Live, store.Inventory, store.Cards,
            new EventDataAccessor(accounts.Files, basics.Entities, basics.Switches), new NoLocalNotifications(), basics.Clock, basics.Switches, basics.Cache);
        Claims = new ClaimManager(online);
    }

    public EventConfigManager Config { get; }

    public EventManager Events { get; }

    public ClaimManager Claims { get; }
}
