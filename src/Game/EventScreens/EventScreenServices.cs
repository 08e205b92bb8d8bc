using Zarn.Ads;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Notices;

namespace Zarn.EventScreens;

/// <summary>What the event screens need of the rest of the game.</summary>
public sealed record EventScreenServices
{
    public required IEventManager Events { get; init; }

    public required IWaitingClaims Claims { get; init; }

    public required ILive<EventConfig> Config { get; init; }

    public required ISecondaryStoreManager Store { get; init; }

    public required FTUERewardsManager FirstRewards { get; init; }

    public required ILive<FirstSteps> FirstSteps { get; init; }

    public required IContentManager Content { get; init; }

    public required IFeatureSwitchesManager Switches { get; init; }

    /// <summary>The plays that a field is drawing at the moment.</summary>
    public PlaysInTheAir InTheAir { get; } = new();

    /// <summary>The scores and places of the player's line-ups. They wait until a field has drawn the play that has changed them.</summary>
    public required IEventStandings Standings { get; init => field = new ToldStandings(value, InTheAir); }

    public required LimitedRosterManager Roster { get; init; }

    public required IEventDestinations Destinations { get; init; }

    /// <summary>Advertisements; null to show none.</summary>
    public IAdsManager? Ads { get; init; }

    /// <summary>Makes the button of a lesson for the list of upcoming events; null when there is no lesson to offer.</summary>
    public Func<ButtonBase?> FindLesson { get; init; } = static () => null;

    /// <summary>Makes the button of a lesson for the list of the player's own events; null when there is none to offer.</summary>
    public Func<ButtonBase?> FindLiveLesson { get; init; } = static () => null;

    /// <summary>The event that the player is watching, until they have seen its result; null at other times.</summary>
    public Live<Guid?> Watched { get; init; } = new(null);

    /// <summary>Tells the player when the connection is weak.</summary>
    public ConnectionNotices? ConnectionNotices { get; init; }

    /// <summary>Decides how to show the time until a game.</summary>
    public required Kickoffs Kickoffs { get; init; }

    /// <summary>The season weeks that have begun, the latest first.</summary>
    public required Func<IReadOnlyList<WeekInfos>> Weeks { get; init; }

    /// <summary>When the season began; null while unknown.</summary>
    public Func<DateTime?> SeasonStart { get; init; } = static () => null;

    /// <summary>The free agents of an event, whom all players may line up.</summary>
    public required Func<ZarnEvent, IEnumerable<CardValue>> FreeAgents { get; init; }

    /// <summary>Turns the items of a reward into prizes that can be shown.</summary>
    public required Func<IEnumerable<SecondaryStoreItem>, IReadOnlyList<Prize>> FindPrizes { get; init; }

    /// <summary>The points that an athlete is expected to earn in an event; null while unknown.</summary>
    public float? GetProjection(ZarnEvent zarnEvent, CardValue card) => Content.GetProjection(zarnEvent, card)?.ProjectedPoint;

    /// <summary>The event's medals; none when the league has switched them off.</summary>
    public IReadOnlyList<EventScoreTarget> GetScoreTargets(ZarnEvent zarnEvent) => Switches.GetFeatureSwitch(FeatureSwitch.ScoreTargets) ? zarnEvent.TargetThresholds : [];

    /// <summary>The player's untaken prizes of an event; null when there are none.</summary>
    internal IReadOnlyList<Prize>? FindRewards(ZarnEvent zarnEvent)
    {
        PlayerClaim[] waiting = [.. FindClaims(zarnEvent)];
        return waiting.Length == 0 ? null : FindPrizes(PrizeRewards.Sum(waiting.SelectMany(static claim => claim.Items)));
    }

    /// <summary>The untaken claims of an event.</summary>
    internal IEnumerable<PlayerClaim> FindClaims(ZarnEvent zarnEvent) =>
        PlayerClaimList.ByEvent(Claims.PlayerClaims.Value, zarnEvent.Id).Where(static claim => claim.State == ClaimState.Pending);

    /// <summary>The events of earlier seasons with untaken rewards. Their weeks aren't listed any more.</summary>
    internal Guid[] FindOldRewards() =>
        [.. Claims.PlayerClaims.Value.Where(claim => claim is { State: ClaimState.Pending, Event: not null } && claim.CreatedAt < SeasonStart()).Select(static claim => claim.Event!.EventId).Distinct()];

    /// <summary>The prizes of a reward for newcomers, without the token that only marks it as received.</summary>
    internal IReadOnlyList<Prize> PrizesOf(StoreOffer offer) => FindPrizes(
        offer.Items.Where(static item => item.Quantity > 0 && item.Type != EZarnItemType.FTUERewardsToken).Select(static item => new SecondaryStoreItem { ItemId = item.Id, Quantity = item.Quantity }));

    /// <summary>Takes the services of the player who is signed in.</summary>
    internal static EventScreenServices Of(BasicManagers basics, SportsDataManagers sports, StoreManagers store, EventsManagers events, IEventDestinations destinations) => new()
    {
        Events = events.Events,
        Claims = events.Claims,
        Config = events.Config.Config,
        Store = store.Inventory,
        FirstRewards = store.FirstRewards,
        FirstSteps = events.Steps.Made,
        Content = sports.Content,
        Switches = basics.Switches,
        Watched = events.Watched,
        Standings = new EventStandings(events.Events, events.Scores, sports.Live, events.Rankings, sports.League),
        Roster = events.Roster,
        Destinations = destinations,
        Kickoffs = new Kickoffs(events.Events.AvailableEvents, basics.Clock.LongestWait),
        Weeks = () => sports.Season.GetWeekInfosBefore(TimeUtils.ServerTime()),
        SeasonStart = () => sports.Season.SeasonStart,
        FreeAgents = zarnEvent => store.Cards.GetFreeAgents(zarnEvent.LendsEverybody),
        FindPrizes = rewards => Prize.Of(rewards, store.Catalog, store.Inventory),
    };
}
