using Zarn.Accounts;
using Zarn.Events;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.Results.Notifications;
using Zarn.Store;

namespace Zarn.Results;

/// <summary>The managers of the player's level and season ranking, each made with what it needs.</summary>
internal sealed class ResultsManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, StoreManagers store, EventsManagers events)
{
    public ManagerLevelManager Levels { get; } = online.Add(
        new ManagerLevelManager(online, basics.Errands, basics.Switches, basics.Notices, basics.Cache, accounts.Profiles, store.Inventory, store.Catalog, events.Claims));

    public SeasonalLeaderboardManager Season { get; } = online.Add(new SeasonalLeaderboardManager(online, basics.Switches));

    public HeardKickoffs Kickoffs { get; } = new();

    /// <summary>Takes the player's rewards. It goes on when the screen is closed.</summary>
    public RewardTaking Claims { get; } = new(events.Claims, store.Inventory, store.Rewards);
}
