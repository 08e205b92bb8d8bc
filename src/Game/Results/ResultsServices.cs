using Zarn.Accounts;
using Zarn.Online;
using Zarn.Store;

namespace Zarn.Results;

/// <summary>What knows how far the player has come, each with what it needs.</summary>
internal sealed class ResultsServices(OnlineSDK online, OnlineServices basics, AccountsServices accounts, StoreServices store)
{
    public ManagerLevelManager Levels { get; } =
        new(online, basics.Switches, basics.Notices, basics.Cache, accounts.Profiles, store.Inventory, store.Catalog);

    public SeasonalLeaderboardManager Season { get; } = new(online, basics.Switches);
}
