using Zarn.Accounts;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Community;
using Zarn.Events;
using Zarn.Events.Weeks;
using Zarn.LiveOps;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.Online.Entities;
using Zarn.Online.Http;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Tracking;
using Zarn.Platform;
using Zarn.Results;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Live;
using Zarn.SportsData.News;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;
using Zarn.SportsData.Statistics;
using Zarn.Store;

namespace Zarn.App;

/// <summary>The one place that knows every area: it makes the managers and says in which order they begin, fetch and end.</summary>
internal static class Composition
{
    public static OnlineManagers CreateManagers(OnlineSDK online, OnlineSettings settings)
    {
        CacheManager cache = new(online, settings.Storage);
        SpaceParametersManager parameters = new(online);
        ServerTimeManager serverTime = new(online);
        CatalogManager catalog = new(online);
        CardManager cards = new(catalog);
        StatsManager stats = new(online);
        ProfileManager profile = new(online);
        PrivilegeManager privileges = new(online);
        OnlineConfigManager config = new(online);
        SecondaryStoreManager secondaryStore = new(online, catalog, cards, new GameChoices(online, settings.Storage));
        PrimaryStoreManager primaryStore = new(online, secondaryStore, new PretendedBilling(online, settings.Storage));
        ChatManager chat = new();
        NewsEventManager newsEvents = new();
        CommunityManager community = new();
        LiveOperatablesManager popups = new(online);
        FenwoldMessageManager messages = new();
        SportManager sport = new(online);
        LiveDataManager live = new(online);
        EntityManager entities = new(online);
        FeatureSwitchesManager switches = new(online);
        CdnService files = new(online);
        EventDataAccessor published = new(files, entities, switches, cache);
        EventManager events = new(online, serverTime, switches, sport, live, secondaryStore, cards, published, new NoLocalNotifications());
        EventConfigManager eventConfig = new(config);
        LeaderboardManager leaderboards = new(online, events);
        ClaimManager claims = new(online, serverTime, switches, events, eventConfig, leaderboards, live, secondaryStore, catalog);
        ContentManager content = new(files, sport, serverTime, switches);

        return new OnlineManagers(
            all:
            [
                new PlayerNotificationService(online),
                serverTime,
                // Before all who fetch anew when the clock jumps: they must not find what was kept from another time.
                cache,
                new PlayTimeClock(online),
                new UserAgreementManager(online, settings.Storage),
                claims,
                new ClanManager(),
                events,
                leaderboards,
                live,
                sport,
                new DeckScoreManager(online, events),
                secondaryStore,
                new ManagerLevelManager(),
                new SeasonalLeaderboardManager(),
                new FTUERewardsManager(online, secondaryStore),
                new AdsManager(),
                new RemoteSwitchManager(online, settings.AppVersion),
                new SupportManager(),
                new SessionService(online, GameManager.Instance),
                new RequestManager(online.Http, cache),
                new SanctionManager(online, privileges),
                eventConfig,
                new CraftManager(online),
                switches,
                parameters,
                new RetryConfigManager(online),
                new AttributionManager(),
                new AccountService(online, GameManager.Instance),
                files,
                privileges,
                popups,
                messages,
                new LeagueInfoManager(online),
                primaryStore,
                profile,
                new ApplicationParametersManager(online),
                content,
                newsEvents,
                community,
                chat,
                stats,
                config,
                entities,
                catalog,
                cards,
            ],
            gameplay:
            [
                [parameters],
                [serverTime, catalog, stats, profile, config],
                [secondaryStore, primaryStore, chat, newsEvents, community],
                [popups],
                [messages],
                [sport],
                [events],
                [claims],
                [content],
            ]);
    }
}
