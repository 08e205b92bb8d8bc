using Zarn.Ads;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Events.Configuration;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.SportsData;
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

    public required IEventStandings Standings { get; init; }

    public required LimitedRosterManager Roster { get; init; }

    public required IEventDestinations Destinations { get; init; }

    /// <summary>Advertisements; absent where nobody shall be bothered with them.</summary>
    public IAdsManager? Ads { get; init; }

    /// <summary>A lesson to offer over the events that one can register for; none when there is nothing more to learn.</summary>
    public Func<ButtonBase?> FindLesson { get; init; } = static () => null;

    /// <summary>The same over the player's own events.</summary>
    public Func<ButtonBase?> FindLiveLesson { get; init; } = static () => null;

    /// <summary>The event that the player watches, until he has seen its result; none most of the time.</summary>
    public Live<Guid?> Watched { get; init; } = new(null);

    /// <summary>Tells the player why something comes late.</summary>
    public ConnectionNotices? ConnectionNotices { get; init; }

    /// <summary>How soon games begin.</summary>
    public required Kickoffs Kickoffs { get; init; }

    /// <summary>The season weeks that have begun, the latest first.</summary>
    public required Func<IReadOnlyList<WeekInfos>> Weeks { get; init; }

    /// <summary>When the season has begun; absent as long as nobody knows.</summary>
    public Func<DateTime?> SeasonStart { get; init; } = static () => null;

    /// <summary>The athletes whom everybody may line up in an event.</summary>
    public required Func<ZarnEvent, IEnumerable<CardValue>> FreeAgents { get; init; }

    /// <summary>Finds out what rewards are.</summary>
    public required Func<IEnumerable<SecondaryStoreItem>, IReadOnlyList<Prize>> FindPrizes { get; init; }

    /// <summary>The points that an athlete was or is expected to earn in an event; absent while nobody has said.</summary>
    public float? GetProjection(ZarnEvent zarnEvent, CardValue card) => Content.GetProjection(zarnEvent, card)?.ProjectedPoint;

    /// <summary>The event's medals; none in a league without them.</summary>
    public IReadOnlyList<EventScoreTarget> GetScoreTargets(ZarnEvent zarnEvent) => Switches.GetFeatureSwitch(FeatureSwitch.ScoreTargets) ? zarnEvent.TargetThresholds : [];

    /// <summary>What the player has won in an event and can take; absent when there is nothing.</summary>
    internal IReadOnlyList<Prize>? FindRewards(ZarnEvent zarnEvent)
    {
        PlayerClaim[] waiting = [.. FindClaims(zarnEvent)];
        return waiting.Length == 0 ? null : FindPrizes(PrizeRewards.Sum(waiting.SelectMany(static claim => claim.Items)));
    }

    /// <summary>The claims that bring it.</summary>
    internal IEnumerable<PlayerClaim> FindClaims(ZarnEvent zarnEvent) =>
        PlayerClaimList.ByEvent(Claims.PlayerClaims.Value, zarnEvent.Id).Where(static claim => claim.State == ClaimState.Pending);

    /// <summary>The events of seasons that are over whose rewards nobody has taken. They have no page any more.</summary>
    internal Guid[] FindOldRewards() =>
        [.. Claims.PlayerClaims.Value.Where(claim => claim is { State: ClaimState.Pending, Event: not null } && claim.CreatedAt < SeasonStart()).Select(static claim => claim.Event!.EventId).Distinct()];

    /// <summary>All that a reward for newcomers brings, without the token that says that the player has had it.</summary>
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
