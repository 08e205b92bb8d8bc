using Zarn.Engine.Scenes;
using Zarn.Ftue.Tutorials;
using Zarn.Online.Tracking;
using Zarn.SceneLoading;
using Zarn.UI.Lessons;
using Zarn.UI.Overlays;

namespace Zarn.Ftue;

/// <summary>The scene in which the player learns the game: the first launch, the training camp, and single lessons.</summary>
public sealed class FtueManager : UISingleton<FtueManager>, ISceneRoot, ILeads
{
    private readonly FtueServices _services;
    private FtueVisit _visit = new(FtueContext.Free);
    private Guide? _guide;
    private TrainingCampTutorial? _lesson;
    private bool _isAsking;

    public FtueManager(FtueServices services)
    {
        _services = services;
        Place = Place.Fill();
    }

    /// <summary>A lesson is left as a whole.</summary>
    public Action? LeaveAll => _lesson is null ? null : () => LeaveLesson();

    /// <summary>Opens one lesson, from its band.</summary>
    /// <param name="lesson">Which one.</param>
    /// <param name="from">The tab that the player is on, and comes back to.</param>
    public static void StartSpecificTrainingCampEvent(TutorialType lesson, MainMenuSubMenus from) =>
        Background.Observe(SceneViewerManager.Instance.LoadScene(Scenes.Ftue, new FtueVisit(FtueContext.Contextual, lesson, from)));

    public void Receive(object? data) => _visit = data as FtueVisit ?? _visit;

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
        _guide?.Destroy();
        base.OnDestroyed();
    }

    private async Task Initialize()
    {
        if (Drill.All.FirstOrDefault(drill => drill.Kind == _visit.Lesson) is { } drill)
            await Teach(drill);
        if (Exists)
            Background.Observe(SceneViewerManager.Instance.LoadScene(Scenes.Events, _visit.From));
    }

    /// <summary>Holds a lesson. However it ends, the player goes on.</summary>
    private async Task Teach(Drill drill)
    {
        Guide guide = new(() => LeaveLesson());
        _guide = guide;
        guide.Open();
        try
        {
            _lesson = drill.Make(new LessonPlace(_services, guide, to => LeaveLesson(to)));
            guide.Club = _lesson.Club;
            await _lesson.StartTutorial();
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
            if (Exists)
                Pages.TakeAway();
        }
    }

    /// <summary>Asks first: what the player has done in the lesson is lost.</summary>
    /// <param name="to">The tab that he wants to go to, if any.</param>
    private void LeaveLesson(MainMenuSubMenus? to = null) => Forget(AskToLeave(to));

    private async Task AskToLeave(MainMenuSubMenus? to)
    {
        if (_isAsking || _lesson is not { } lesson || _guide is not { } guide)
            return;
        _isAsking = true;
        GenericModalPopup question = new GenericModalPopup(Texts.Drill_Target_Quit_Title, lesson.LeavingDescription, Texts.Drill_Target_Quit_Action) { IsAlert = true }
            .AddConfirmAction(Texts.Drill_Target_Quit_Yes, kind: ButtonKind.Destructive)
            .AddCancelAction(Texts.Popup_Cancel);
        bool leaves = await question.Ask(guide);
        _isAsking = false;
        if (!leaves || !guide.Exists)
            return;
        if (to is { } tab)
            _visit = new FtueVisit(FtueContext.Contextual, From: tab);
        guide.Destroy();
    }
}
