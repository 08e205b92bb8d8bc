/*
 * Plays lessons that are opened from the main menu or from the list of all lessons, and checks
 * where they lead back to and what they pay. Begin brings a new player to the menu and replaces
 * the builder of the Ftue scene, so that it offers a single drill, a QuickLesson that is done when
 * “Learn” is pressed. The tests then claim the reward, or have the claim refused or its answer
 * lost, and compare Purse with the expected coins.
 */
using Zarn.App;
using Zarn.App.Menu;
using Zarn.Engine.Input;
using Zarn.EventScreens.Hub;
using Zarn.Ftue;
using Zarn.Ftue.Camp;
using Zarn.Ftue.Tutorials;
using Zarn.SceneLoading;
using Zarn.Store;
using Zarn.UI.Lessons;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The way to the lessons and back, and their rewards, each of which is paid once.</summary>
public sealed class TrainingCampTests
{
    /// <summary>
    /// A new player has 1500 coins, so one paid lesson makes 1700, and a second payment would make
    /// 1900.
    /// </summary>
    private const int Coins = 1500, Reward = 200;

    /// <summary>
    /// Reads the inventory as the game knows it. It changes some time after a claim, so tests wait
    /// for a new amount before they compare it.
    /// </summary>
    private static int Purse => Playthrough.Universe.Store.Inventory.PlayerCurrencies.Value.SoftQuantity;

    [Fact]
    public void A_lesson_is_paid_once_whatever_happens_to_the_claim()
    {
        using Playthrough play = Begin();
        OpenBand(play);
        play.Press("Learn");
        play.League.Refuse("applyOffer", status: 409);
        play.Press("Claim");
        play.Press("Later");
        play.Reaches<MainMenu>();
        play.Calm();
        // The claim that was put off with “Later” has paid nothing, so the lesson is still offered
        // below.
        Assert.Equal(Coins, Purse);

        OpenBand(play);
        play.Press("Learn");
        // One refusal only, so that “Try again” succeeds without Calm.
        play.League.Refuse("applyOffer", status: 409, times: 1);
        play.Press("Claim");
        play.Press("Try again");
        play.Until(static () => Purse == Coins + Reward, "the reward doesn’t come");
        LeaveReward(play);
        play.Reaches<MainMenu>();
        // A finished lesson isn't offered any more.
        Assert.DoesNotContain(MainMenu.Instance!.FindAll<FtueEventPanel>(), static one => Equals(one.Subject, TutorialType.LineupBuilder));

        // Starts the finished lesson directly, as the menu has no panel for it now. It offers no
        // claim, and its last button leads to the place that is given here.
        FtueManager.StartSpecificTrainingCampEvent(TutorialType.LineupBuilder, new MenuPlace(MainMenuSubMenus.Collection));
        play.Press("Learn");
        Assert.False(play.CanRead("Claim"));
        play.Press("To the collection");
        play.Reaches<MainMenu>();
        Assert.Equal((MainMenuSubMenus.Collection, Coins + Reward), (MainMenu.Instance!.CurrentSubMenu, Purse));
    }

    /// <summary>The athletes beside the menu would otherwise be seen for a moment before they come with it.</summary>
    [Theory]
    [InlineData(108, 192)]
    [InlineData(320, 180)]
    public void The_last_screen_of_a_lesson_stays_until_the_menu_comes(int width, int height)
    {
        using Playthrough play = Begin();
        // The cases are one upright and one wide window.
        play.Resize(width, height);
        OpenBand(play);
        play.Press("Learn");
        play.Press("Claim");
        play.Until(static () => Playthrough.Universe.Store.Rewards.CurrentReward is not null, "nothing is shown");
        play.Run(TimeSpan.FromSeconds(2));
        // Closes the reward, after which the lesson's last screen has to cover the stage until the
        // menu is open.
        play.Press(Key.Escape);
        StaysCovered();

        // The lesson is paid by now, so this round ends without a claim and leaves by the other
        // button.
        FtueManager.StartSpecificTrainingCampEvent(TutorialType.LineupBuilder);
        play.Press("Learn");
        play.Press("To the events");
        StaysCovered();

        void StaysCovered() => play.Until(() =>
        {
            // Stands inside the condition of the wait, so it is checked each time the condition
            // is, and not just at the end. It also holds when there is no FtueManager, because
            // null doesn't match the pattern.
            Assert.False(FtueManager.Instance is { Children.Count: 0 });
            return play.IsOpen<MainMenu>();
        }, "the menu doesn’t come");
    }

    /// <summary>The stadium would otherwise stand there from one frame to the next.</summary>
    [Fact]
    public void The_last_screen_of_a_lesson_fades_out_as_the_list_of_all_lessons_comes()
    {
        using Playthrough play = Begin();
        Playthrough.Ways.Profile.StartTrainingCamp();
        play.Press(play.Reaches<TrainingCampPanel>().FindAll<FtueEventPanel>().First());
        play.Press("Learn");
        play.Press("Claim");
        LeaveReward(play);
        play.Until(play.IsOpen<TrainingCampPanel>, "the list doesn’t come");
        // The last screen is still there when the list opens, and a second later it has gone.
        Assert.Single(FtueManager.Instance!.Children);
        play.Run(TimeSpan.FromSeconds(1));
        Assert.Empty(FtueManager.Instance.Children);
    }

    [Fact]
    public void A_reward_whose_answer_gets_lost_comes_all_the_same()
    {
        using Playthrough play = Begin();
        OpenBand(play);
        play.Press("Learn");
        play.League.CutOff("applyOffer");
        play.Press("Claim");
        play.Reaches<MainMenu>();
        play.Calm();
        // Nobody presses “Try again”: the claim has to be settled by the game itself once the
        // league answers.
        play.Until(static () => Purse == Coins + Reward, "the reward is lost");
        play.LeaveRewards();
        // Leaves time for a repeated claim to do harm. The amount must still be 1700 and not 1900.
        play.Run(TimeSpan.FromMinutes(1));
        Assert.Equal(Coins + Reward, Purse);
    }

    [Fact]
    public void A_lesson_leads_back_to_the_training_camp_until_the_player_leaves_it()
    {
        using Playthrough play = Begin();
        Playthrough.Ways.GoToMyEvents();
        Playthrough.Ways.Profile.StartTrainingCamp();
        play.Reaches<TrainingCampPanel>();
        play.Press(play.Reaches<TrainingCampPanel>().FindAll<FtueEventPanel>().First());
        play.Sees("Learn");
        play.Press(Key.Escape);
        // The first Escape only asks. “Cancel” keeps the lesson open, and “Leave” leads to the
        // list without a payment.
        play.Press("Cancel");
        play.Sees("Learn");
        play.Press(Key.Escape);
        play.Press("Leave");
        play.Reaches<TrainingCampPanel>();
        Assert.Equal(Coins, Purse);
        play.Press(Key.Escape);
        Assert.Equal(EventViewMode.Live, play.Reaches<MainMenu>().Find<EventsMenu>()!.ViewMode);
    }

    /// <summary>A new player in the main menu. A single press ends their first lesson.</summary>
    private static Playthrough Begin()
    {
        Playthrough play = Playthrough.Start();
        play.ComeIn();
        // The former builder is kept for the other scenes. The replacement comes after ComeIn,
        // because the start has to run with the real one.
        Func<Scenes, Element> build = SceneViewerManager.Instance.Build;
        SceneViewerManager.Instance.Build = scene =>
            scene == Scenes.Ftue ? new FtueManager(new MenuWays(GameManager.Instance!).Lessons, [new Drill(TutorialType.LineupBuilder, Texts.Camp_BuildALineUp, static place => new QuickLesson(place))]) : build(scene);
        return play;
    }

    /// <summary>
    /// Presses the first panel, which has to be the one for LineupBuilder, the single lesson that
    /// Begin provides.
    /// </summary>
    private static void OpenBand(Playthrough play) => play.Press(play.Reaches<MainMenu>().FindAll<FtueEventPanel>().First());

    private static void LeaveReward(Playthrough play)
    {
        // The reward appears some time after “Claim” is pressed, so it is awaited before it is
        // closed.
        play.Until(() => Playthrough.Universe.Store.Rewards.CurrentReward is not null, "nothing is shown");
        play.LeaveFirstPack();
    }

    private sealed class QuickLesson(LessonPlace place) : TrainingCampTutorial("Quick", place, team: null)
    {
        protected override async Task<DrillResult?> Run()
        {
            SetStep("Only");
            bool isDone = false;
            Button button = new(TextData.Literal("Learn")) { Place = Engine.Place.Centre(600, 112), Press = () => isDone = true };
            // The page isn't awaited. What holds the lesson is AskFor below, which waits for
            // isDone, and the press of the button sets that.
            Forget(Pages.Open(new OneButton(button)));
            await Guide.AskFor(new Saying(TextData.Literal("Press it.")), () => button, () => isDone);
            return new DrillResult(TextData.Literal("Done."));
        }
    }

    private sealed class OneButton : Page
    {
        public OneButton(Button button) => Children = [button];
    }
}
