using Zarn.Engine.Motion;
using Zarn.Engine.Scenes;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.Ftue.Camp;
using Zarn.Ftue.Claims;
using Zarn.Ftue.Tutorials;
using Zarn.Ftue.Welcome;
using Zarn.Online.Tracking;
using Zarn.SceneLoading;
using Zarn.Store;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;
using Zarn.UI.Lessons;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Ftue;

/// <summary>
/// The scene in which the player learns the game: the first launch, the training camp, and single lessons. After an error it goes on to the
/// menu.
/// </summary>
public sealed class FtueManager : UISingleton<FtueManager>, ISceneRoot, ILeads
{
    private readonly FtueServices _services;
    private readonly IReadOnlyList<Drill> _drills;
    private FtueVisit _visit = new(FtueContext.Free);
    private Guide? _guide;
    private TrainingCampTutorial? _lesson;
    private bool _isAsking;

    /// <param name="services">What the lessons need of the rest of the game.</param>
    /// <param name="drills">All lessons.</param>
    public FtueManager(FtueServices services, IReadOnlyList<Drill> drills)
    {
        (_services, _drills) = (services, drills);
        Place = Place.Fill();
    }

    /// <summary>
    /// Whether the scene leads the player at the moment. Not in the list of lessons, and not while a lesson lets him play on his own: there
    /// pages open and close as usual.
    /// </summary>
    public bool IsLeading => _visit.Context == FtueContext.Guided || (_lesson is not null && _guide is not { IsPlayersTurn: true });

    /// <summary>Leaves the whole lesson, not just one of its pages; null when there is none.</summary>
    public Action? LeaveAll => _lesson is null ? null : () => LeaveLesson();

    /// <summary>The current lesson, or the last one.</summary>
    public TutorialType CurrentTutorial { get; private set; }

    /// <summary>Whether that is one of the training camp's five.</summary>
    public bool IsInTrainingCamp => CurrentTutorial is >= TutorialType.LineupBuilder and <= TutorialType.BeatTheTarget;

    private EventScreenServices Events => _services.GameCenter.Events;

    private RewardSequencerManager Rewards => _services.Packs.Rewards;

    /// <summary>Opens the list of all lessons.</summary>
    /// <param name="from">The place in the menu to return to.</param>
    public static void StartFreeModeTrainingCamp(MenuPlace? from = null) => Open(new FtueVisit(FtueContext.Free, From: from));

    /// <summary>Opens a single lesson.</summary>
    /// <param name="lesson">The lesson.</param>
    /// <param name="from">The place in the menu to return to.</param>
    public static void StartSpecificTrainingCampEvent(TutorialType lesson, MenuPlace? from = null) => Open(new FtueVisit(FtueContext.Contextual, lesson, from));

    public void Receive(object? data)
    {
        _visit = data as FtueVisit ?? _visit;
        bool isGuided = _visit.Context == FtueContext.Guided;
        BackButtonManager.Current.KeyIsOff = () => isGuided;
        Add(isGuided ? MusicState.Ftue() : MusicState.Menu());
        Add(new RewardSequencer(_services.Packs) { Context = isGuided ? PackOpeningContext.Ftue : PackOpeningContext.Claim });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        TrackingEvents.IsInFtue = true;
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        Forget(Initialize());
    }

    protected override void OnDestroyed()
    {
        TrackingEvents.IsInFtue = false;
        BackButtonManager.Instance?.KeyIsOff = null;
        _guide?.Destroy();
        base.OnDestroyed();
    }

    private static void Open(FtueVisit visit) => Background.Observe(SceneViewerManager.Instance.LoadScene(Scenes.Ftue, visit));

    private async Task Initialize()
    {
        switch (_visit.Context)
        {
            case FtueContext.Guided:
                await Welcome();
                return;
            case FtueContext.Contextual when _drills.FirstOrDefault(drill => drill.Kind == _visit.Lesson) is { } drill:
                await Teach(drill);
                break;
            case FtueContext.Free:
                while (_visit.Context == FtueContext.Free && await Pages.Open(new TrainingCampPanel(Events, _drills)) is { } chosen)
                {
                    await Teach(chosen);
                    if (Children is [var lastScreen])
                        lastScreen.FadeTo(0, Motions.Screen).Then(lastScreen.Destroy);
                }
                break;
        }
        if (Exists)
            Background.Observe(GoBack(_visit.From, Events.Destinations));
    }

    private static async Task GoBack(MenuPlace? place, IEventDestinations ways)
    {
        await SceneViewerManager.Instance.LoadScene(Scenes.Events, place?.Tab);
        if (place is { Tab: MainMenuSubMenus.Events, List: EventViewMode.Live })
            ways.GoToMyEvents();
        if (place?.Game is { } game)
            ways.WatchGame(game.Now);
    }

    private async Task Welcome()
    {
        bool isComplete = false;
        try
        {
            isComplete = await new WelcomePackTutorial(_services, this).StartTutorial();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Logger.ErrorAll(LogCategory.Ftue, "The welcome can't go on: {0}", error);
        }
        _visit.EndWelcome(isComplete);
    }

    /// <summary>Runs a lesson, and gives its reward if the player finishes it.</summary>
    private async Task Teach(Drill drill)
    {
        Guide guide = new(() => LeaveLesson());
        (_guide, CurrentTutorial) = (guide, drill.Kind);
        guide.Open();
        // Rewards from elsewhere, such as from an event that ends now, must not pop up in the middle of the lesson.
        Rewards.Pause();
        DrillResult? result = null;
        try
        {
            _lesson = drill.Make(new LessonPlace(_services, guide, _visit.WayOn, to => LeaveLesson(to)));
            guide.Team = _lesson.Team;
            result = await _lesson.StartTutorial();
        }
        catch (OperationCanceledException) when (!guide.Exists)
        {
            Logger.InfoLocal(LogCategory.Ftue, "The player has left {0}", drill.Kind);
        }
        catch (Exception error)
        {
            Logger.ErrorAll(LogCategory.Ftue, "{0} can't go on: {1}", drill.Kind, error);
        }
        finally
        {
            (_lesson, _guide) = (null, null);
            guide.Destroy();
        }
        if (result is not null && Exists)
        {
            await Claim(drill, result);
            return;
        }
        if (Exists)
            Pages.TakeAway();
        // Rewards that came meanwhile are shown here if the player goes back to the list of lessons; otherwise the menu shows them.
        if (Exists && _visit.Context != FtueContext.Free)
            Rewards.DisplayReward = null;
        Rewards.Resume();
    }

    /// <summary>Shows the lesson's last screen. It stays afterwards, so that it goes down with the scene when the menu comes.</summary>
    private async Task Claim(Drill drill, DrillResult result)
    {
        FtueClaimNotification claim = new(Events, Rewards, drill.Kind.GetTrainingCampIndex(), result, _visit.WayOn);
        Children = [claim];
        Pages.TakeAway();
        Rewards.Resume();
        await claim.Ended;
    }

    /// <summary>Asks whether to leave the lesson, because the player's progress in it is lost.</summary>
    /// <param name="to">The tab of the menu that the player has pressed, if any.</param>
    private void LeaveLesson(MainMenuSubMenus? to = null) => Forget(AskToLeave(to));

    private async Task AskToLeave(MainMenuSubMenus? to)
    {
        if (_isAsking || _lesson is not { } lesson || _guide is not { } guide)
            return;
        _isAsking = true;
        GenericModalPopup question = new GenericModalPopup(Texts.Drill_Target_Quit_Title, lesson.LeavingDescription, Texts.Drill_Target_Quit_Action) { BeginsAtCancel = true }
            .AddConfirmAction(Texts.Drill_Target_Quit_Yes)
            .AddCancelAction(Texts.Popup_Cancel);
        bool leaves = await question.Ask(guide);
        _isAsking = false;
        if (!leaves || !guide.Exists)
            return;
        if (to is { } tab)
            _visit = new FtueVisit(FtueContext.Contextual, From: new MenuPlace(tab, Game: _visit.From?.Game));
        guide.Destroy();
    }
}
