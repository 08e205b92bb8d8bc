/*
 * Checks how the claims that a player still has from an event become the screen that hands them
 * over. Claim builds them, weekend.Claims holds them, and Result picks those of one event through
 * ClaimScreenData.Of and builds the screen on them, so claims must be given before Result is
 * called. The tests with a screen put it on a ClientStage and step through time with client.Run,
 * which lets them press keys at known moments of the opening animation.
 */
using System.Numerics;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens;
using Zarn.Results;
using Zarn.Results.Claims;
using Zarn.Results.Levels;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.Game.Tests.Results;

public sealed class ClaimScreenTests
{
    private static readonly Guid _event = Guid.NewGuid();

    [Theory]
    [InlineData(1, 3)]
    [InlineData(3, 3)]
    [InlineData(4, 10)]
    [InlineData(10, 10)]
    [InlineData(11, 100)]
    [InlineData(100, 100)]
    [InlineData(101, 1000)]
    public void A_rank_is_among_the_best_3_10_100_or_1000(int rank, int among) => Assert.Equal(among, ClaimScreenData.GetRankBand(rank));

    [Fact]
    public void Everything_that_an_event_still_has_is_taken_together()
    {
        PlayerClaim medal = Claim(ClaimSource.ScoreTarget), place = Claim(ClaimSource.Events);
        // Of keeps the claims of this event that aren't accepted yet, in the order given. The
        // second of these four belongs to another event and the third is accepted, so the first
        // and the last remain.
        ClaimScreenData data = ClaimScreenData.Of([medal, Claim(ClaimSource.Events, Guid.NewGuid()), Claim(ClaimSource.Events) with { State = ClaimState.Accepted }, place], _event)!;
        Assert.Equal([medal, place], data.Claims);
        Assert.True(data.IsForRank);
        Assert.Equal(ScoreTargetRank.Silver, data.Target?.Rank);
        // A medal alone doesn't make the screen one for a rank; above, the claim from Events did.
        // With no claim left for the event, Of returns null instead of empty data.
        Assert.False(ClaimScreenData.Of([medal], _event)!.IsForRank);
        Assert.Null(ClaimScreenData.Of([medal], Guid.NewGuid()));
    }

    [Fact]
    public void Rewards_that_change_while_the_claim_screen_is_open_are_shown_correctly()
    {
        using ClientStage client = new();
        LocalizationDB.Init(LanguageID.English);
        EventWeekend weekend = new();
        ZarnEvent zarnEvent = weekend.Add("Sunday Early", -100, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[0];
        PlayerClaim medal = Claim(ClaimSource.ScoreTarget, zarnEvent.Id) with { Items = [Money(CurrencyType.MainCurrency), Money(CurrencyType.HardCurrency)] };
        weekend.Claims.Give(medal);
        // Two items in each claim make the four tiles expected below. Both claims carry the
        // event's own ID, or Result wouldn't find them.
        weekend.Claims.Give(Claim(ClaimSource.Events, zarnEvent.Id) with { Items = [EventWeekend.Packs(OfferTag.Bronze, 2), EventWeekend.Packs(OfferTag.Gold, 1)] });
        EventClaimNotification screen = Result(weekend, zarnEvent);
        client.Stage.Root.Children.Add(screen);
        client.Run(0.2);
        // The first Enter ends the animation. After it, Enter selects the button.
        PressEnter();
        Assert.Null(client.Stage.Input.Selected);
        client.Run(2);
        Assert.Equal(4, screen.FindAll<RewardTile>().Count());
        // The place is among the best 1000, but only 843 took part.
        Assert.Equal(("Well played", "Silver", "110.00"), (Banner().Praise, Banner().Title, Banner().Result));

        // One of the two claims is accepted on another device, so there are fewer and larger tiles.
        weekend.Claims.AcceptClaim(medal.ClaimId);
        LocalizationDB.SetTextLanguage(LanguageID.German);
        client.Run(0.1);
        Assert.Equal(2, screen.FindAll<RewardTile>().Count());
        LocalizedText advice = screen.FindAll<LocalizedText>().Single(static text => text.TextData == Texts.Claim_Advice);
        Assert.All(screen.FindAll<RewardTile>(), tile => Assert.True(tile.CanvasArea.Bottom < advice.CanvasArea.Top));
        Assert.Equal($"{Texts.Claim_WellPlayed}", Banner().Praise);
        // Without this, the check above would prove nothing if both languages used the same words.
        Assert.NotEqual("Well played", Banner().Praise);

        // One Enter is enough now. If the change had started the opening again, this key would
        // only end it and nothing would be selected.
        PressEnter();
        Assert.True(client.Stage.Input.Selected is Button { IsNextThing: true });

        void PressEnter()
        {
            client.Stage.Input.KeyDown(Engine.Input.Key.Enter, Engine.Input.KeyModifiers.None);
            client.Run(0.5);
        }

        // Searched anew at each call, because a change of claims may replace the art. Single also
        // fails if an old banner stays beside the new one.
        RoofBanner Banner() => screen.FindAll<Art>().Select(static art => art.Artwork).OfType<RoofBanner>().Single();
    }

    /// <summary>Who presses there while the banner still falls would otherwise have left without seeing the result.</summary>
    [Fact]
    public void A_press_where_the_button_will_appear_only_ends_the_opening()
    {
        using ClientStage client = new();
        LocalizationDB.Init(LanguageID.English);
        EventWeekend weekend = new();
        ZarnEvent zarnEvent = weekend.Add("Sunday Early", -100, EventStatus.Past, (TeamId.GB, TeamId.NYJ))[0];
        weekend.Claims.Give(Claim(ClaimSource.Events, zarnEvent.Id));
        foreach (Page screen in new Page[] { Result(weekend, zarnEvent), new ManagerLevelUpClaimNotification(15, [new CurrencyPrize(CurrencyType.MainCurrency, 2800)]) })
        {
            // The task ends when the page is left, so IsCompleted tells whether a press has closed
            // it.
            Task left = Pages.Open(screen);
            client.Run(0.5);
            FootButtons foot = screen.Find<FootButtons>()!;
            // The buttons already have their place but are invisible, so a press can hit the spot
            // where they will appear.
            Assert.Equal(0, foot.Opacity);
            Press(foot);
            Assert.Equal(1, foot.Opacity);
            client.Run(1);
            Assert.False(left.IsCompleted);
            Press(foot);
            client.Run(1);
            Assert.True(left.IsCompleted);
        }

        void Press(FootButtons foot)
        {
            // The layout is converted to pixels for the input. The short run afterwards lets the
            // page handle the press without giving the animation time to end by itself.
            Vector2 at = client.Stage.ToPixels(foot.CanvasArea.Centre);
            client.Stage.Input.PointerPressed(at.X, at.Y);
            client.Stage.Input.PointerReleased(at.X, at.Y);
            client.Run(0.02);
        }
    }

    private static EventClaimNotification Result(EventWeekend weekend, ZarnEvent zarnEvent)
    {
        RewardSequencerManager rewards = new();
        return new EventClaimNotification(
            zarnEvent, ClaimScreenData.Of(weekend.Claims.PlayerClaims.Value, zarnEvent.Id)!,
            new ClaimServices(weekend.Services, new RewardTaking(weekend.Claims, weekend.Purse, rewards), new LevelsOfSeason(), rewards, new AppRating(weekend.Services.Switches, static () => "", new Prompts(static () => false))));
    }

    private static SecondaryStoreItem Money(CurrencyType currency) => new() { ItemId = new Guid((int)currency, 0, 0, new byte[8]), Quantity = 5 };

    /// <summary>
    /// The thresholds are 80 + 30 * index, so 80, 110 and 140, and the score of 110 just reaches
    /// silver. Place 158 falls into the band of 1000, which is more than the 843 who took part.
    /// </summary>
    private static PlayerClaim Claim(ClaimSource source, Guid? of = null) => new()
    {
        ClaimId = Guid.NewGuid(),
        Obj = new PlayerClaimObj { Source = source },
        Event = new ClaimEventMetadata
        {
            EventId = of ?? _event,
            TargetThresholds = [.. new[] { ScoreTargetRank.Bronze, ScoreTargetRank.Silver, ScoreTargetRank.Gold }.Select(static (rank, index) => new EventScoreTarget { Rank = rank, Threshold = 80 + 30 * index })],
            ScoreData = new LeaderBoardScore { Position = 158, ProfileCount = 843, Score = 110 },
        },
    };
}
