using Zarn.UI.Football;
using Zarn.UI.Lessons;

namespace Zarn.Ftue.Tutorials;

/// <summary>
/// A lesson on the real screens, with events, cards and plays of its own. It opens its pages itself; they go when it ends, and all that it
/// waits for ends when the player leaves it.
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
/// <param name="name">What analytics calls it.</param>
/// <param name="place">Where it takes place.</param>
/// <param name="team">Whose mascot leads through it.</param>
public abstract class TrainingCampTutorial(string name, LessonPlace place, TeamLook? team) : FtueTutorial<DrillResult?>(name)
{
    private static readonly TimeSpan _waitDelay = TimeSpan.FromSeconds(2);

    /// <summary>What the player loses by leaving, and what not.</summary>
    public virtual TextData LeavingDescription => Texts.Drill_Quit_Description;

    /// <summary>Whose mascot leads through it.</summary>
    public TeamLook? Team => team;

    /// <summary>Where it takes place.</summary>
    protected LessonPlace Place => place;

    /// <summary>What the rest of the game gives it.</summary>
    protected FtueServices Services => place.Services;

    /// <summary>Speaks to the player, lights what it speaks of, and keeps the rest from him.</summary>
    protected Guide Guide => place.Guide;

    /// <summary>Cancelled when the player leaves: for all that the lesson waits for besides.</summary>
    protected CancellationToken Left => Guide.Gone;

    /// <summary>Lets the player look for a moment at what has just happened.</summary>
    protected async Task Pause(TimeSpan? time = null) => await Wait.RealTime(time ?? _waitDelay, Left);

    /// <summary>Waits for something that happens by itself.</summary>
    protected async Task Until(Func<bool> holds) => await Wait.Until(holds, Left);

    /// <summary>Watches over work that nobody awaits.</summary>
    protected static void Forget(Task work) => Background.Observe(work);
}
