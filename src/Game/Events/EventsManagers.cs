using Zarn.Accounts;
using Zarn.Events.Weeks;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Scores;
using Zarn.Store;

namespace Zarn.Events;

/// <summary>The managers of events and of the player's line-ups, scores and rewards, each made with what it needs.</summary>
internal sealed class EventsManagers
{
    public EventsManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, SportsDataManagers sports, StoreManagers store)
    {
        Config = online.Add(new EventConfigManager(basics.Config));
        Events = online.Add(new EventManager(online, basics.Errands, basics.Clock, basics.Switches, sports.Season, sports.Live, store.Inventory, store.Cards,
            new EventDataAccessor(accounts.Files, basics.Entities, basics.Switches, sports.Season, basics.Cache)));
        Rankings = online.Add(new LeaderboardManager(online, Events, sports.Live, accounts.Profiles, basics.Cache));
        Scores = online.Add(new DeckScoreManager(online, Events, sports.Live, basics.Cache));
        Steps = online.Add(new FirstStepsManager(sports.Statistics, Events));
        Claims = online.Add(new WaitingClaims(online, basics.Errands, basics.Clock, basics.Switches, Events, Config, Rankings, sports.Live, store.Inventory, store.Catalog));
        Roster = online.Add(new LimitedRosterManager());
        online.OnOnlineChange += _ => LimitRoster();
        basics.Switches.On.Changed += LimitRoster;

        void LimitRoster()
        {
            if (!basics.Switches.GetFeatureSwitch(FeatureSwitch.LimitedRoster))
                Roster.Shutdown();
            else if (online.State == EOnlineSDKState.Ready)
                Roster.Init(store.Inventory, Events);
        }
    }

    public EventConfigManager Config { get; }

    public EventManager Events { get; }

    public LeaderboardManager Rankings { get; }

    public DeckScoreManager Scores { get; }

    public FirstStepsManager Steps { get; }

    public WaitingClaims Claims { get; }

    /// <summary>The event that the player is watching, until they have seen its result; null at other times.</summary>
    public Live<Guid?> Watched { get; } = new(null);

    /// <summary>Whether the player's cards fit into the collection. It begins to count when the player has come in.</summary>
    public LimitedRosterManager Roster { get; }
}
