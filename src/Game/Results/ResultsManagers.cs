using Zarn.Accounts;
using Zarn.Online;
using Zarn.Store;

namespace Zarn.Results;

/// <summary>What knows how far the player has come, each with what it needs.</summary>
internal sealed class ResultsManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, StoreManagers store)
{
    public ManagerLevelManager Levels { get; } =
        new(online, basics.Switches, basics.Notices, basics.Cache, accounts.Profiles, store.Inventory, store.Catalog);

    public SeasonalLeaderboardManager Season { get; } = new(online, basics.Switches);
}
