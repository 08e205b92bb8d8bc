/*
 * Builds sample screens of the first launch, the team choice, the training camp, its rewards and
 * its offers in the menu, as still pictures and as strips of movement. Each entry pairs a name
 * with a function that makes the screen, and Then acts on that screen by clicking, letting time
 * pass or opening a page. Screens that open through Pages have an empty Element as their ground,
 * and their Then opens them. The helpers with events or offers make a new EventWeekend on each
 * call, while the drills and the wide size are shared.
 */
using System.Numerics;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Hub;
using Zarn.Ftue.Camp;
using Zarn.Ftue.Claims;
using Zarn.Ftue.Tutorials;
using Zarn.Ftue.Welcome;
using Zarn.Gallery;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SceneLoading;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.Ftue;

/// <summary>Pictures of the first launch and the training camp.</summary>
internal sealed class FtuePictures : IPictures
{
    private static readonly Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// The same kinds and names in the same order as Drill.All, so a lesson added there must be
    /// added here too. Make is Never because the screens only list or offer these lessons.
    /// </summary>
    private static readonly Drill[] _drills =
    [
        new(TutorialType.LineupBuilder, Texts.Camp_BuildALineUp, Never), new(TutorialType.LiveGameplay, Texts.Camp_LivePlay, Never),
        new(TutorialType.CardCollection, Texts.Camp_CardCollection, Never), new(TutorialType.EventRegistration, Texts.Camp_RegisterForAnEvent, Never),
        new(TutorialType.BeatTheTarget, Texts.Camp_BeatTheTarget, Never),
    ];

    /// <summary>
    /// The list is made anew on each access, but its functions run only when called, so reading it
    /// creates no screen.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("ftue-welcome", static () => HomePictures.Before(new FtueWelcomeSceneManager(static () => { }))),
        new("ftue-welcome-wide", static () => HomePictures.Before(new FtueWelcomeSceneManager(static () => { }))) { Size = _wide },
        // The start hands the sign-in over, which the picture doesn't need.
        new("wide-ftue-welcome", static () => HomePictures.InScene(static () => new FtueWelcomeSceneManager(static () => { }), Scenes.FtueWelcome, data: new object())) { Size = Picture.WideWindow },
        new("ftue-intro", Intro) { Then = Settle },
        new("wide-ftue-intro", Intro) { Size = Picture.WideWindow, Then = Settle },
        new("ftue-team", static () => Choice()) { AlsoLight = true },
        new("ftue-team-wide", static () => Choice()) { Size = _wide },
        new("wide-ftue-team", static () => Choice()) { Size = Picture.WideWindow },
        new("ftue-team-without-event", static () => Choice(hasGame: false)),
        new("ftue-team-confirm", static () => Choice()) { Then = Choose },
        new("wide-ftue-team-confirm", static () => Choice()) { Size = Picture.WideWindow, Then = Choose },
        new("wide-ftue-team-confirm-4-3", static () => Choice()) { Size = new(2560, 1920), Then = Choose },
        new("ftue-team-waiting", static () => Choice())
        {
            Then = static (stage, panel) =>
            {
                Choose(stage, panel);
                // Choose has already let 1.5 seconds pass, so the question is there to be
                // searched. First throws if no button is the next thing, so the picture fails
                // instead of showing the wrong state.
                panel.FindAll<Button>().First(static button => button.IsNextThing).Click();
                Settle(stage, panel);
            },
        },
        new("ftue-camp", static () => new Element()) { Then = static (_, _) => OpenCamp(done: 2), AlsoLight = true },
        new("ftue-camp-waiting", static () => new Element()) { Then = static (_, _) => OpenCamp(new TaskCompletionSource<OnlineAsyncResult>().Task) },
        new("ftue-camp-broken", static () => new Element()) { Then = static (_, _) => OpenCamp(Task.FromResult<OnlineAsyncResult>(ServiceError.CreateZarnError(FeatureCode.Catalog, FeatureStoreCode.FetchOffers))) },
        new("wide-ftue-camp", static () => new Element()) { Size = Picture.WideWindow, Then = static (_, _) => OpenCamp(done: 0) },
        new("ftue-claim", static () => Claim(new DrillResult(Texts.Drill_Cards_Reward), done: 2)) { Then = Settle },
        new("ftue-claim-medal", static () => Claim(new DrillResult(Texts.Drill_Live_Reward) { Target = new EventScoreTarget { Rank = ScoreTargetRank.Silver, Threshold = 32 }, Points = 34.25f, PrizePool = Pool }, done: 2)) { Then = Settle },
        new("ftue-claim-had", static () => Claim(new DrillResult(Texts.Drill_Cards_Reward), done: 3)) { Then = Settle },
        new("ftue-offered-upcoming", static () => Menu(MainMenuSubMenus.Events)) { AlsoLight = true },
        new("ftue-offered-collection", static () => Menu(MainMenuSubMenus.Collection)),
        new("ftue-link", static () => new Element()) { Then = static (_, _) => new LinkAccountPanel(Services(done: 0), GoToSignIn, static () => { }).Open() },
        new("ftue-replay", static () => new Element()) { Then = static (_, _) => Pages.Open(new FtueReplayEventScreen(22.35f, Texts.Profile_TrainingCamp)) },
    ];

    /// <summary>
    /// Unlike the pictures, these actions don't settle afterwards, because the movement that they
    /// start is what the strip shows.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("ftue-team-pressed", static () => Choice(), static (_, panel) => panel.FindAll<TeamField>().ElementAt(19).Click()) { Seconds = 0.8f, HasLights = true },
        new("ftue-team-comes", Begin, GoOn),
        new("wide-ftue-team-comes", Begin, GoOn) { Size = Picture.WideWindow },
        new("wide-ftue-team-pressed", static () => Choice(), static (_, panel) => panel.FindAll<TeamField>().ElementAt(19).Click()) { Size = Picture.WideWindow, Seconds = 0.8f, HasLights = true },
        new("wide-ftue-camp-comes", InScene, static (_, _) => OpenCamp(done: 0)) { Size = Picture.WideWindow },
    ];

    /// <summary>The scene of the lessons before its first page, in which only the stadium is to be seen.</summary>
    internal static Element InScene() => HomePictures.InScene(static () => new Element { Place = Place.Fill() }, Scenes.Ftue);

    /// <summary>
    /// The introduction sits inside a filling element so that GoOn can put the choice of a team
    /// beside it.
    /// </summary>
    private static Element Begin() => new() { Place = Place.Fill(), Children = [Intro()] };

    /// <summary>Leads from the introduction to the choice of a team, as the first launch does.</summary>
    private static void GoOn(Hand hand, Element scene)
    {
        FtueSelectTeamPanel choice = Choice();
        scene.Children.Add(choice);
        // Needs the scene that Begin makes: without a GameOfCards in it there is nothing to give
        // way.
        scene.Find<GameOfCards>()!.GiveWay();
        choice.Come();
    }

    /// <summary>The player turns away from the sign-in, which leads back to the offer.</summary>
    private static Task<bool> GoToSignIn()
    {
        Signposts.Arrive("", "Connect");
        // On false, LinkAccountPanel.Connect returns before it closes the popup or claims the
        // reward, so the offer stays open.
        return Task.FromResult(false);
    }

    /// <summary>
    /// Has the signature of Drill.Make and throws only when a lesson is really made, not when the
    /// list is built.
    /// </summary>
    private static TrainingCampTutorial Never(LessonPlace place) => throw new NotSupportedException("Nobody learns anything in the gallery.");

    private static PrizePoolPage Pool()
    {
        EventWeekend weekend = new();
        // The with expression names a copy, so the weekend's own event keeps its name. Page and
        // services come from the same weekend.
        return new PrizePoolPage(weekend.Add("", -1, EventStatus.Live, (TeamId.KC, TeamId.SF))[2] with { OwnName = Texts.Camp_TrainingMatch }, weekend.Services);
    }

    /// <summary>
    /// Gives movements 1.5 seconds of the stage's time to run. The screen isn't used, but Then
    /// passes it.
    /// </summary>
    private static void Settle(Stage stage, Element screen) => stage.Step(TimeSpan.FromSeconds(1.5));

    /// <summary>
    /// Takes at most five faces, one for each pair of team and card type: two cards of one team and
    /// type give one face, two types of that team give two.
    /// </summary>
    private static GameOfCards Intro() => new([.. EventWeekend.Cards.Where(static card => card.CardType != CardRarity.FreeAgent).DistinctBy(static card => (card.Team, card.CardType)).Take(5).Select(static card => card.GetFace())], static () => { });

    /// <summary>
    /// The panel gets a function for its game, and null from it means that there is none.
    /// </summary>
    private static FtueSelectTeamPanel Choice(bool hasGame = true) =>
        new(() => hasGame ? (TeamsDatas.GetTeamDataById(TeamId.GB)!, TeamsDatas.GetTeamDataById(TeamId.PHI)!) : null);

    private static void Choose(Stage stage, Element panel)
    {
        // Index 19 is the twentieth field, so the panel must show at least twenty teams, or
        // ElementAt throws.
        panel.FindAll<TeamField>().ElementAt(19).Click();
        Settle(stage, panel);
    }

    private static EventScreenServices Services(int done)
    {
        EventWeekend weekend = new();
        weekend.OfferLessons(done);
        return weekend.Services;
    }

    /// <summary>A tab of the menu that offers a lesson.</summary>
    private static MainMenu Menu(MainMenuSubMenus tab)
    {
        CollectionExample collection = new();
        EventWeekend weekend = new();
        weekend.OfferLessons(done: 0);
        weekend.Add("Thursday Night", 2.2433, EventStatus.Upcoming, (TeamId.KC, TeamId.SF));
        // Whichever lesson is chosen, the list of lessons opens with none done.
        LessonOffers lessons = new(weekend.Services, _drills, static _ => OpenCamp(done: 0));
        MainMenu menu = new(new CurrencyDisplay(weekend.Purse, new Signposts()))
        {
            Panels =
            {
                [MainMenuSubMenus.Events] = () => new EventsMenu(weekend.Services with { FindLesson = lessons.AtUpcomingEvents }),
                [MainMenuSubMenus.Collection] = () => new PlayerStore(collection.Services with { FindLesson = lessons.AtCollection }),
            },
        };
        // Comes after the initializer, since the tab's panel must be registered before the menu is
        // sent to it.
        menu.Receive(tab);
        return menu;
    }

    /// <summary>
    /// The lesson that the page returns is dropped here, whereas FtueManager teaches it, so
    /// choosing one never reaches Never.
    /// </summary>
    private static void OpenCamp(int done) => Pages.Open(new TrainingCampPanel(Services(done), _drills));

    private static void OpenCamp(Task<OnlineAsyncResult> offers)
    {
        EventWeekend weekend = new();
        // Set before the panel is made, so that its offers get this answer: a task that never ends
        // keeps it waiting, an error shows it broken.
        weekend.Purse.OffersAnswer = offers;
        Pages.Open(new TrainingCampPanel(weekend.Services, _drills));
    }

    /// <summary>
    /// The number stays 3, so done makes the difference: with 2 the third lesson is still new, with
    /// 3 its reward has been had.
    /// </summary>
    private static FtueClaimNotification Claim(DrillResult result, int done) => new(Services(done), new RewardSequencerManager(), number: 3, result, Texts.Profile_TrainingCamp);
}
