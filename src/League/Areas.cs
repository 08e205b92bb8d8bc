/*
 * Fills the service container with singletons through three chained helpers: Area adds a class as
 * an IArea, With adds it under its own type, and As makes that same instance reachable through an
 * interface. Nothing is created here; the container builds the objects when they are first asked
 * for. Registrations of one interface add up, and whoever takes them as an IEnumerable gets them
 * in the order of these lines, so moving a line can change behaviour.
 */
using Microsoft.Extensions.DependencyInjection;
using Zarn.League.Accounts;
using Zarn.League.Assets;
using Zarn.League.BackOffice;
using Zarn.League.Basics;
using Zarn.League.Chat;
using Zarn.League.Chests;
using Zarn.League.Claims;
using Zarn.League.Clans;
using Zarn.League.Community;
using Zarn.League.Conduct;
using Zarn.League.Entities;
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Levels;
using Zarn.League.Lineups;
using Zarn.League.Live;
using Zarn.League.Notifications;
using Zarn.League.Pacing;
using Zarn.League.Pages;
using Zarn.League.Parameters;
using Zarn.League.Personas;
using Zarn.League.Purchases;
using Zarn.League.Rankings;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Statistics;
using Zarn.League.Store;

namespace Zarn.League;

/// <summary>Registers every area of the league with the classes it is made of, in the order in which the areas start.</summary>
internal static class Areas
{
    public static void Add(IServiceCollection services)
    {
        services.Area<BasicsArea>();
        services.Area<ParametersArea>().With<ParameterGroups>();
        services.Area<NotificationsArea>().With<Notices>().With<Announcements>();
        // Profiles.Create welcomes a new player through each INewcomer in this order:
        // PlayerStatistics first, then Inventory from the store's line.
        services.Area<StatisticsArea>().With<PlayerStatistics>().As<INewcomer, PlayerStatistics>().With<SignalBook>();
        // Attendance subscribes to Sessions.Opened in its constructor, so it must get the very
        // Sessions object that opens the sessions; a second instance would raise an event that it
        // doesn't hear.
        services.Area<AccountsArea>().With<Sessions>().As<ISessions, Sessions>().With<Attendance>().As<IAttendance, Attendance>().With<Profiles>().With<Logins>();
        services.Area<ConductArea>().With<SanctionBook>().As<IEachMinute, SanctionBook>();
        services.Area<PersonasArea>().With<PersonaBook>();
        services.Area<EntitiesArea>().With<Configuration>().As<IEntitySource, Configuration>();
        services.Area<AssetsArea>();
        services.Area<RankingsArea>();
        services.Area<GamesArea>().Area<SportFilesArea>().With<LeagueSeason>().With<Forecasts>().With<ScheduleEntity>().As<IEntitySource, ScheduleEntity>();
        services.Area<StoreArea>().With<Catalog>().With<GameShop>().With<OfferDesk>().With<Inventory>().As<INewcomer, Inventory>();
        services.Area<LevelsArea>().With<ManagerLevels>().As<IInventoryWatcher, ManagerLevels>().As<IManagerLevels, ManagerLevels>();
        services.Area<ClaimsArea>().With<ClaimBook>().With<ClaimCalls>();
        services.Area<PurchasesArea>().With<PurchaseBook>();
        services.Area<EventsArea>().With<ContestBook>().As<IEntitySource, ContestBook>().With<ContestPlanner>().With<Prizes>().As<IEntitySource, Prizes>();
        services.Area<LineupsArea>().With<Registrations>().As<IInventoryReset, Registrations>().With<Sideline>().With<BoosterShelf>();
        // IManagerLevels now has two registrations. A constructor that takes a single one gets the
        // last, RivalCareer; one that takes an IEnumerable gets ManagerLevels and then
        // RivalCareer.
        services.With<RivalBook>().With<RivalField>().As<IContestField, RivalField>().With<RivalCareer>().As<ICareers, RivalCareer>().As<IManagerLevels, RivalCareer>();
        services.Area<ScoresArea>().With<DeckCounter>().With<EventRankings>().As<IOtherLineups, EventRankings>().With<ContestRewards>().With<ContestEnds>();
        // The factory hands the host the LiveFeed that other classes are given.
        // AddHostedService<LiveFeed>() would build a second one with its own state.
        services.Area<LiveArea>().With<LiveTokens>().With<LiveArchive>().With<GamePlays>().With<LiveFeed>().AddHostedService(all => all.GetRequiredService<LiveFeed>());
        services.Area<GroupsArea>().Area<ClansArea>().With<ClanNotices>().With<AdmissionBook>().As<IEachMinute, AdmissionBook>()
            .With<ClanBook>().As<IFarewell, ClanBook>().As<IPersonaWatcher, ClanBook>().With<ClanCodes>().With<RivalClans>().As<IEachMinute, RivalClans>()
            .With<ClanCompany>().As<IEachMinute, ClanCompany>();
        services.Area<ChestsArea>().With<ChestBook>().As<IEntitySource, ChestBook>().As<IContestWatcher, ChestBook>().As<IMemberScores, ChestBook>();
        services.Area<ChatArea>().With<ChatBook>().As<IMemberWatcher, ChatBook>().As<IFarewell, ChatBook>().With<ChatRoom>().With<SmallTalk>().As<IContestWatcher, SmallTalk>();
        services.Area<CommunityArea>().With<PostBook>().With<Editor>().With<Darkroom>().AddHostedService(all => all.GetRequiredService<Darkroom>());
        services.Area<BackOfficeArea>().Area<LettersArea>().Area<PopupsArea>().With<ShippedPopups>();
        services.Area<PagesArea>();
        // One SeasonRunner serves as itself, as ISeasonMoment, as IEachMinute and as a hosted
        // service. Among the IEachMinute classes it comes last, after SanctionBook, AdmissionBook,
        // RivalClans and ClanCompany.
        services.With<SeasonOpening>().With<DueEnds>().With<WeekPlans>().With<MissedKickoffs>().With<WeekTurn>().With<Arrivals>().With<TimeJumps>()
            .With<SeasonRunner>().As<ISeasonMoment, SeasonRunner>().As<IEachMinute, SeasonRunner>().AddHostedService(all => all.GetRequiredService<SeasonRunner>());
        // Registered only as a hosted service, so no class can take Minutes by its own type. By
        // default the host starts such services in order, this one after LiveFeed, Darkroom and
        // SeasonRunner.
        services.AddHostedService<Minutes>();
    }

    /// <summary>
    /// Adds the area under IArea alone, so it is reached through the list of areas and can't be
    /// injected by its class.
    /// </summary>
    private static IServiceCollection Area<T>(this IServiceCollection services) where T : class, IArea =>
        services.AddSingleton<IArea, T>();

    /// <summary>
    /// As relies on this registration: without it, resolving the interface throws, and only at run
    /// time.
    /// </summary>
    private static IServiceCollection With<T>(this IServiceCollection services) where T : class => services.AddSingleton<T>();

    /// <summary>Registers a class under an interface too, so that another area can call it without knowing it.</summary>
    private static IServiceCollection As<TRole, T>(this IServiceCollection services) where TRole : class where T : class, TRole =>
        services.AddSingleton<TRole>(all => all.GetRequiredService<T>());
}
