using Zarn.UI.Football;
using Zarn.UI.Lessons;
using Zarn.UI.Notices;

namespace Zarn.Ftue.Tutorials;

/// <summary>
/// A lesson on the real screens, with events, cards and plays of its own. It opens its pages itself; they are closed when it ends. When the
/// player leaves it, everything that it waits for is cancelled.
/// </summary>
/// <example><code>
/// protected override async Task&lt;DrillResult?&gt; Run()
/// {
///     Forget(Pages.Open(new EventRegistration(…)));
///     SetStep("Registration Lineup");
///     await Guide.Explain(new Saying(Texts.Drill_LineUp_Cards, Piece.Of&lt;LineupHeader&gt;()));
///     SetStep("Filter Tutorial");
///     await Guide.AskFor(new Saying(Texts.Drill_LineUp_Filter), Piece.Of&lt;Chip&gt;(IsKickers), until: () =&gt; ShowsKickers);
///     return new DrillResult(Texts.Drill_LineUp_Reward);
/// }
/// </code></example>
/// <param name="name">Its name in analytics.</param>
/// <param name="place">What it gets from the scene around it.</param>
/// <param name="team">The team whose mascot is the guide.</param>
public abstract class TrainingCampTutorial(string name, LessonPlace place, TeamLook? team) : FtueTutorial<DrillResult?>(name)
{
    private static readonly TimeSpan _waitDelay = TimeSpan.FromSeconds(2);

    /// <summary>The text of the question before leaving: what is lost and what isn't.</summary>
    public virtual TextData LeavingDescription => Texts.Drill_Quit_Description;

    /// <summary>The team whose mascot is the guide.</summary>
    public TeamLook? Team => team;

    /// <summary>What the lesson gets from the scene around it.</summary>
    protected LessonPlace Place => place;

    /// <summary>What it needs of the rest of the game.</summary>
    protected FtueServices Services => place.Services;

    /// <summary>Talks to the player, highlights elements, and blocks the others.</summary>
    protected Guide Guide => place.Guide;

    /// <summary>Cancelled when the player leaves. Pass it to everything that the lesson waits for without the guide.</summary>
    protected CancellationToken Left => Guide.Gone;

    /// <summary>Waits a moment, so that the player can see what has just happened.</summary>
    protected async Task Pause(TimeSpan? time = null) => await Wait.RealTime(time ?? _waitDelay, Left);

    /// <summary>Waits until a condition holds.</summary>
    protected async Task Until(Func<bool> holds) => await Wait.Until(holds, Left);

    /// <summary>Waits until the player can watch a game: not while the window is minimised or a notice covers it.</summary>
    protected Task UntilWatched() => Until(static () => !Stage.Current.Window.IsMinimised && Stage.Current.Root.Find<NoInternetNotice>() is null);

    /// <summary>Runs work in the background, and logs its errors.</summary>
    protected static void Forget(Task work) => Background.Observe(work);
}
