using Material.Icons;
using Zarn.Connectivity;
using Zarn.Engine.Input;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Registration;
using Zarn.Ftue;
using Zarn.Ftue.Claims;
using Zarn.Game.Tests.Playthroughs;
using Zarn.GameCenter;
using Zarn.GameCenter.Lineup;
using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Shop.Cards;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Football;

namespace Zarn.Game.Tests.Ftue;

/// <summary>The lessons of the training camp on the real screens, from the first text to the reward.</summary>
public sealed class LessonTests
{
    /// <summary>Longer than any event stays open.</summary>
    private static readonly TimeSpan _jump = TimeSpan.FromDays(4);

    /// <summary>
    /// In the middle the player leaves the lesson. The second time the league's clock jumps there, and the network fails for a while. A step
    /// that is over before it begins says nothing, so the texts are counted.
    /// </summary>
    [Theory]
    [InlineData(TutorialType.LineupBuilder, 5, 10)]
    [InlineData(TutorialType.EventRegistration, 9, 13)]
    [InlineData(TutorialType.CardCollection, 5, 10)]
    [InlineData(TutorialType.LiveGameplay, 12, 18)]
    public void Following_the_lesson_earns_its_reward_despite_interruptions(TutorialType lesson, int middle, int texts)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Student student = new(play);
        int number = lesson.GetTrainingCampIndex();
        PlayerCurrencies before = Purse;
        int cards = Playthrough.Universe.Store.Inventory.CardsInInventory.Value.Count;

        student.Begin(lesson);
        student.GoOn(until: middle);
        play.Press(Key.Escape);
        play.Press("Cancel");
        play.Run(TimeSpan.FromSeconds(1));
        Assert.NotNull(FtueManager.Instance);
        play.Press(Key.Escape);
        play.Press("Leave");
        play.Reaches<MainMenu>();
        Assert.True(Rewards.IsTrainingCampFTUEOfferApplicable(number));

        student.Begin(lesson);
        student.GoOn(until: middle);
        play.InLeague(league => league.Jump(TimeUtils.ServerTime() + _jump));
        student.GoOn(until: middle + 1);
        Playthrough.SetNetwork(SimulatedNetwork.Lost);
        play.Sees("No internet");
        play.Run(TimeSpan.FromSeconds(20));
        Playthrough.SetNetwork(SimulatedNetwork.None);
        student.GoOn(static () => false);
        play.Reaches<MainMenu>();

        Assert.Equal(texts, student.Told.Distinct().Count());
        Assert.False(Rewards.IsTrainingCampFTUEOfferApplicable(number));
        Assert.True(Purse.SoftQuantity > before.SoftQuantity);
        Assert.Equal(cards, Playthrough.Universe.Store.Inventory.CardsInInventory.Value.Count);
        Assert.DoesNotContain(Playthrough.Universe.Events.Events.AvailableEvents.Value, static one => one.Lineup is not null);
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Category == LogCategory.Ftue && entry.Level >= LogLevel.Error);
    }

    /// <summary>Elsewhere a card that is held down opens, which would lead out of the lesson.</summary>
    [Fact]
    public void A_slow_press_puts_the_card_into_the_lineup_too()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Student student = new(play);
        student.Begin(TutorialType.LineupBuilder);
        student.GoOn(() => student.Told.LastOrDefault()?.Contains("still needs a kicker", StringComparison.Ordinal) == true);
        play.Press(play.Stage.Root.Find<CardEntry>()!, frames: 40);
        play.Sees("Athletes on the bench");
    }

    /// <summary>As on the player's own cards.</summary>
    [Fact]
    public void After_levelling_up_the_next_level_is_shown_but_cant_be_paid()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Student student = new(play);
        student.Begin(TutorialType.CardCollection);
        student.GoOn(() => student.Told.LastOrDefault()?.StartsWith("Fantasy and news", StringComparison.Ordinal) == true);
        CardDetail page = play.Stage.Root.Find<CardDetail>()!;
        Assert.Equal(["3", "4"], page.Find<NowAndNext>()!.FindAll<Label>().Select(static label => label.Text));
        Assert.False(page.FindAll<Button>().Single(static button => button.Text == Texts.Card_LevelUp).Interactable);
    }

    /// <summary>The lesson needs the price of levels or the settings of the coach, which are requested again every half minute.</summary>
    [Theory]
    [InlineData(TutorialType.CardCollection, "Level up")]
    [InlineData(TutorialType.LiveGameplay, "Coach booster")]
    public void A_lesson_goes_on_once_the_league_has_told_its_numbers(TutorialType lesson, string step)
    {
        using Playthrough play = Playthrough.Start(static play => play.League.Refuse("entities"));
        play.ComeIn();
        Student student = new(play);
        student.Begin(lesson);
        student.GoOn(() => student.Told.LastOrDefault()?.StartsWith(step, StringComparison.Ordinal) == true);
        play.Calm();
        student.GoOn(static () => false);
        play.Reaches<MainMenu>();
        Assert.False(Rewards.IsTrainingCampFTUEOfferApplicable(lesson.GetTrainingCampIndex()));
    }

    /// <summary>A player who only presses Enter, without reading, still gets through.</summary>
    [Theory]
    [InlineData(0.08)]
    [InlineData(0.12)]
    [InlineData(0.15)]
    [InlineData(0.2)]
    public void Every_lesson_can_be_finished_by_pressing_Enter_again_and_again(double every)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        PlayerCurrencies before = Purse;
        Student student = new(play);
        foreach (TutorialType lesson in new[] { TutorialType.LineupBuilder, TutorialType.EventRegistration, TutorialType.CardCollection, TutorialType.LiveGameplay })
        {
            student.Begin(lesson);
            student.PressEnter(TimeSpan.FromSeconds(every), static () => false);
            play.Reaches<MainMenu>();
            Assert.False(Rewards.IsTrainingCampFTUEOfferApplicable(lesson.GetTrainingCampIndex()), $"{lesson} isn’t paid");
        }
        Assert.True(Purse.SoftQuantity > before.SoftQuantity);
        Assert.DoesNotContain(Playthrough.Universe.Events.Events.AvailableEvents.Value, static one => one.Lineup is not null);

        // In this lesson the player has to play on their own, and Enter alone misses the target.
        student.Begin(TutorialType.BeatTheTarget);
        student.PressEnter(TimeSpan.FromSeconds(every), () => play.IsOpen<FtueReplayEventScreen>());
        play.Reaches<FtueReplayEventScreen>();
    }

    [Fact]
    public void After_missing_the_target_the_lesson_can_be_left_by_keyboard()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Student student = new(play);
        TrackingEvents.HasConsent = true;
        play.League.Refuse("sendSignals");
        student.Begin(TutorialType.BeatTheTarget);
        student.GoOn(() => play.IsOpen<GameCenterPage>());
        play.Run(TimeSpan.FromSeconds(2));
        play.Press(play.Reaches<GameCenterPage>().FindAll<IconButton>().Single(static button => button.Icon == MaterialIconKind.TreasureChest));
        play.Reaches<PrizePoolPage>();
        play.Press(Key.Escape);
        play.Reaches<GameCenterPage>();
        play.Press(Key.Escape);
        play.Press("Leave");
        play.Reaches<MainMenu>();
        Assert.Contains("Exit Event", OnlineSDK.Instance.Services.Events.TakeBatch()!.Body, StringComparison.Ordinal);

        student.Begin(TutorialType.BeatTheTarget);
        student.GoOn(() => play.IsOpen<FtueReplayEventScreen>());
        play.Press(Key.Tab);
        Assert.NotNull(play.Stage.Input.Selected);
        // The match is over, so there is no question before leaving.
        play.Press(Key.Escape);
        play.Reaches<MainMenu>();
    }

    [Fact]
    public void Only_watching_the_last_match_misses_the_target_and_leads_to_another_try()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        Student student = new(play);
        student.Begin(TutorialType.BeatTheTarget);
        student.GoOn(() => play.IsOpen<GameCenterPage>());
        play.Run(TimeSpan.FromSeconds(5));
        // The whole match takes three minutes.
        play.Minimise(true);
        play.StayAway(TimeSpan.FromMinutes(10));
        play.Minimise(false);
        play.Run(TimeSpan.FromSeconds(2));
        Assert.False(play.IsOpen<FtueReplayEventScreen>());
        Playthrough.SetNetwork(SimulatedNetwork.Lost);
        play.Sees("No internet");
        play.Run(TimeSpan.FromSeconds(2));
        string clock = ReadGame(play);
        play.Run(TimeSpan.FromSeconds(30));
        Assert.Equal(clock, ReadGame(play));
        Playthrough.SetNetwork(SimulatedNetwork.None);
        student.GoOn(() => play.IsOpen<FtueReplayEventScreen>());
        play.Sees("22.35");
        play.Press("Play again");

        student.GoOn(() => play.IsOpen<GameCenterPage>());
        play.Until(() => play.Stage.Root.Find<ModifierSign>() is { InteractableInTree: true } sign && play.Stage.Input.Reaches(sign), "nobody can be helped");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Stage.Root.Find<ModifierSign>()!);
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(play.Stage.Root.FindAll<ModifierButton>().Last(static button => button.Modifier.Name == "PASSING TOUCHDOWN"));
        student.GoOn(() => play.IsOpen<FtueClaimNotification>());
        play.Sees("You beat the target.");
        play.Press("Prize pool");
        play.Reaches<PrizePoolPage>();
        play.Sees("500");
        Assert.False(play.CanRead("Final ranking"));
        // In a wide window a part of them would stick out beside the page.
        Assert.Equal(0, play.Stage.Root.Find<FtueClaimNotification>(withHidden: true)!.Find<SceneTexts>(withHidden: true)!.Opacity);
        play.Press(Key.Escape);
        play.Press("Claim");
        student.GoOn(static () => false);
        play.Reaches<MainMenu>();
        Assert.False(Rewards.IsTrainingCampFTUEOfferApplicable(TutorialType.BeatTheTarget.GetTrainingCampIndex()));
    }

    private static string ReadGame(Playthrough play) => string.Join(' ', play.Stage.Root.Find<ScoreBug>()!.FindAll<Label>().Select(static label => label.Text));

    private static FTUERewardsManager Rewards => Playthrough.Universe.Store.FirstRewards;

    private static PlayerCurrencies Purse => Playthrough.Universe.Store.Inventory.PlayerCurrencies.Value;
}
