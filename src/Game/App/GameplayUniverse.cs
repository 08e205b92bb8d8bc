using Zarn.Accounts;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Community;
using Zarn.Events;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Platform;
using Zarn.Platform.Monetisation;
using Zarn.Results;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.UI.Pictures;

namespace Zarn.App;

/// <summary>
/// All that knows one player, area by area. Each start of the game makes a new one before the player signs in, and it ends when they leave.
/// Only start-up, tests and tools see the whole; every other class is given only the parts that it needs.
/// </summary>
internal sealed class GameplayUniverse
{
    private readonly OnlineSDK _online;

    /// <summary>Makes the managers of all areas. They are initialised in this order, and end in the reverse one.</summary>
    public GameplayUniverse(OnlineSDK online, OnlineSettings settings, PlatformSettings platform, IRestart? game = null)
    {
        _online = online;
        Basics = online.Prepare(settings);
        Accounts = new AccountsManagers(online, Basics, game);
        Sports = new SportsDataManagers(online, Basics, Accounts);
        Store = new StoreManagers(online, Basics, settings, new MonetisationCore(
            () => new TavrishConfig { DeviceId = $"{online.ProfileId}", GooglePublicKey = platform.BillingPublicKey },
            answers => new PretendedBilling(online, settings.Storage, answers)));
        Events = new EventsManagers(online, Basics, Accounts, Sports, Store);
        Results = new ResultsManagers(online, Basics, Accounts, Store, Events);
        Clans = new ClansManagers(online, Basics, Events);
        Chat = new ChatManagers(online, Basics, Accounts, Clans);
        Images = new ImageHelper(settings.Downloads, settings.Storage);
        Community = new CommunityManagers(online, Basics, settings);
        LiveOps = new LiveOpsManagers(online, Basics, Accounts, settings, Images);
        Platform = new PlatformManagers(online, Basics, Accounts, Store, settings, platform);
    }

    public BasicManagers Basics { get; }

    public AccountsManagers Accounts { get; }

    public SportsDataManagers Sports { get; }

    public StoreManagers Store { get; }

    public EventsManagers Events { get; }

    public ResultsManagers Results { get; }

    public ClansManagers Clans { get; }

    public ChatManagers Chat { get; }

    /// <summary>Loads pictures from the league.</summary>
    public ImageHelper Images { get; }

    public CommunityManagers Community { get; }

    public LiveOpsManagers LiveOps { get; }

    public PlatformManagers Platform { get; }

    /// <summary>
    /// Begins what the main menu waits for. Throws when something is missing without which the game can't be played: the time or the catalog.
    /// </summary>
    public async Task StartGameplay()
    {
        // Asked without a question to the player, because the game itself shows the notices of kick-offs.
        Platform.Push.RequestPermission();
        await _online.OnGameplayStart();
        await _online.Start(Basics.Clock, Store.Catalog, Sports.Statistics, Accounts.Profiles, Basics.Config);
        await Task.WhenAll(_online.Start(Store.Inventory, Store.Products), StartSeason());
    }

    private async Task StartSeason()
    {
        await _online.Start(LiveOps.Popups, Sports.Season);
        await _online.Start(Events.Events);
        // The menu opens without these, but shows them from the beginning if they come in time.
        await _online.Start(Events.Claims, Sports.Content);
    }
}
