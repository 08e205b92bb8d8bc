namespace Zarn.Ftue;

/// <summary>How the player has entered the scene in which he learns the game.</summary>
public enum FtueContext
{
    /// <summary>By the first launch, which leads on by itself.</summary>
    Guided = 0,

    /// <summary>From a menu, for the list of all lessons.</summary>
    Free = 1,

    /// <summary>From the band of a single lesson, to which he returns.</summary>
    Contextual = 2,
}

/// <summary>The data with which the scene is opened.</summary>
/// <param name="Context">How the player has entered it.</param>
/// <param name="Lesson">The lesson that he has chosen.</param>
/// <param name="From">The place in the menu to return to; null to open the menu anew.</param>
public sealed record FtueVisit(FtueContext Context, TutorialType Lesson = TutorialType.TrainingCamp, MenuPlace? From = null)
{
    private readonly TaskCompletionSource<bool> _welcomed = new();

    /// <summary>The text of the button that leads on after a lesson: it names the place.</summary>
    public TextData WayOn => (Context, From?.Tab) switch
    {
        (FtueContext.Guided, _) => Texts.Camp_Quit,
        (FtueContext.Free, _) => Texts.Profile_TrainingCamp,
        (_, MainMenuSubMenus.Collection) => Texts.Button_ToTheCollection,
        _ => Texts.Button_ToTheEvents,
    };

    /// <summary>
    /// Ends with the first launch: true if the player has got everything that it gives, false if the welcome pack is still to come.
    /// </summary>
    internal Task<bool> Welcomed => _welcomed.Task;

    internal void EndWelcome(bool isComplete) => _welcomed.TrySetResult(isComplete);
}
