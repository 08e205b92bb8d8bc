/*
 * Stages the screens on which rewards are taken, with made-up claims, results and prizes, as still
 * pictures and as strips that run over time. Claim puts one claim into a new EventWeekend and
 * builds the event screen on it, while LevelUp builds the level screen from a number and prizes
 * alone. Services wires up what taking needs and leaves its sequencer in _rewards. TakeAll reads
 * that field, so a screen made through Services has to be open before it runs.
 */
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Gallery;
using Zarn.Results.Levels;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Results.Claims;

/// <summary>Pictures of the screens on which rewards are taken.</summary>
internal sealed class ClaimPictures : IPictures
{
    private static readonly System.Numerics.Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// Holds the sequencer of the latest Services call, and is null before the first. Each new call
    /// replaces it, so TakeAll queues its reward for the screen that was built last.
    /// </summary>
    private static RewardSequencerManager? _rewards;

    public IEnumerable<Picture> All =>
    [
        new("claim", static () => Claim(ClaimSource.Events, 41, 118, 4)) { Then = Settle },
        new("claim-wide", static () => Claim(ClaimSource.Events, 2, 151, 4)) { Size = _wide, Then = Settle },
        new("wide-claim", static () => Claim(ClaimSource.Events, 41, 118, 4)) { Size = Picture.WideWindow, Then = Settle },
        new("wide-claim-of-five", static () => Claim(ClaimSource.Events, 2, 151, 5)) { Size = Picture.WideWindow, Then = Settle },
        new("wide-claim-prize-pool", static () => new Element()) { Size = Picture.WideWindow, Then = OpenPrizePool },
        new("wide-level-up", static () => LevelUp(100, 3)) { Size = Picture.WideWindow, Then = Settle },
        new("claim-packs", static () => Claim(ClaimSource.Events, 1, 151, 6)) { Then = Settle },
        new("claim-by-points", static () => Claim(ClaimSource.ScoreTarget, 1312, 86.42f, 1)) { Then = Settle },
        new("claim-without-medal", static () => Claim(ClaimSource.Events, 100_000, 12, 5)) { Then = Settle },
        new("level-up", static () => LevelUp(15, 2)) { Then = Settle },
        new("level-up-wide", static () => LevelUp(100, 3)) { Size = _wide, Then = Settle },
    ];

    /// <summary>
    /// The strips that show an opening open the page in their action. Those that show the taking
    /// open it in Before, because TakeAll needs a button to press and a filled _rewards.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("claim-opens", static () => new Element(), static (_, _) => Pages.Open(Claim(ClaimSource.Events, 41, 118, 4))),
        new("claim-taken", static () => new Element(), static (hand, _) => TakeAll(hand))
        {
            Seconds = 0.9f,
            Before = static (hand, _) =>
            {
                Pages.Open(Claim(ClaimSource.Events, 41, 118, 4));
                hand.Wait(2);
            },
        },
        new("level-up-taken", static () => new Element(), static (hand, _) => TakeAll(hand))
        {
            Seconds = 0.6f,
            Before = static (hand, _) =>
            {
                // Goes through Open and not LevelUp, because this path calls Services, which sets
                // _rewards. Open also keeps the sequencer paused until its page is done.
                Background.Observe(ManagerLevelUpClaimNotification.Open(Services(new EventWeekend(), 2)));
                hand.Wait(2);
            },
        },
        new("level-up-opens", static () => new Element(), static (_, _) => Pages.Open(LevelUp(15, 2))) { Seconds = 1, HasLights = true },
    ];

    /// <summary>Waits until the opening animation has ended.</summary>
    private static void Settle(Stage stage, Element screen)
    {
        for (int i = 0; i < 6; i++)
            stage.Step(TimeSpan.FromSeconds(0.1));
    }

    private static void OpenPrizePool(Stage stage, Element screen)
    {
        EventClaimNotification claim = Claim(ClaimSource.Events, 41, 118, 4);
        Pages.Open(claim);
        Settle(stage, claim);
        // The link exists only when the screen is given an event, which Claim does. Its press
        // starts the fade that makes way for the prize pool, hence the second Settle.
        claim.Find<Link>()!.Click();
        Settle(stage, claim);
    }

    /// <summary>
    /// The order counts, because callers take the first so many: 1 gives only the main currency, 4
    /// ends with the bronze packs, 6 adds the gold ones. More than 6 throws.
    /// </summary>
    private static Prize[] Prizes { get; } =
    [
        new CurrencyPrize(CurrencyType.MainCurrency, 2800), new CurrencyPrize(CurrencyType.HardCurrency, 15), new CurrencyPrize(CurrencyType.AdrenalineCurrency, 10),
        Packs(OfferTag.Bronze, 2),
        new CurrencyPrize(CurrencyType.DustCurrency, 45),
        Packs(OfferTag.Gold, 3),
    ];

    private static PackPrize Packs(OfferTag strength, int count) =>
        new(new StoreOffer(new Offer { Type = OfferType.CardPack, Tags = [OfferTag.PackOffers, OfferTag.LeaguePack, strength] }, static _ => null), count);

    private static EventClaimNotification Claim(ClaimSource source, int rank, float score, int prizes)
    {
        EventWeekend weekend = new();
        ZarnEvent zarnEvent = weekend.Add("Sunday Early", -100, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[1];
        // The claim has to be given before ClaimScreenData.Of looks for it under the same event
        // id. ProfileCount is at least the rank: rank 41 is shown among 8412 players, rank 100,000
        // among 100,000.
        weekend.Claims.Give(new PlayerClaim
        {
            ClaimId = Guid.NewGuid(),
            Obj = new PlayerClaimObj { Source = source },
            Event = new ClaimEventMetadata
            {
                EventId = zarnEvent.Id,
                TargetThresholds = zarnEvent.TargetThresholds,
                ScoreData = new LeaderBoardScore { Position = rank, Score = score, ProfileCount = Math.Max(8412, rank) },
            },
        });
        return new EventClaimNotification(zarnEvent, ClaimScreenData.Of(weekend.Claims.PlayerClaims.Value, zarnEvent.Id)!, Services(weekend, prizes));
    }

    private static ClaimServices Services(EventWeekend weekend, int prizes)
    {
        // The cast allows only currency rewards in this queue; another kind would throw when it is
        // displayed.
        _rewards = new RewardSequencerManager { DisplayReward = reward => Pages.Open(new CurrencyObtainedScreen(weekend.Purse, (CurrencyReward)reward)) };
        // FindPrizes ignores the items it is asked about, so the number of tiles depends on prizes
        // alone. RewardTaking and the screens get the same sequencer, so a pause by either holds
        // back the same queue.
        return new ClaimServices(
            weekend.Services with { FindPrizes = _ => Prizes[..prizes] }, new RewardTaking(weekend.Claims, weekend.Purse, _rewards), new LevelsOfSeason(), _rewards,
            new AppRating(weekend.Services.Switches, static () => "", new Prompts(static () => false)));
    }

    /// <summary>Takes the rewards. The first one is shown after the screen has faded out.</summary>
    private static void TakeAll(Hand hand)
    {
        hand.Press(hand.Stage.Root.Find<Button>()!);
        // Queued by hand, with the same amount as the first entry of Prizes, so that the reward
        // shown matches the first tile.
        _rewards!.Add(new CurrencyReward(CurrencyType.MainCurrency, 2800));
    }

    private static ManagerLevelUpClaimNotification LevelUp(int level, int prizes) => new(level, Prizes[..prizes]);
}
