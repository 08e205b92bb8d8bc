namespace Zarn.Ftue;

/// <summary>How the player comes into the scene in which he learns the game.</summary>
public enum FtueContext
{
    /// <summary>The first launch, which leads on by itself.</summary>
    Guided = 0,

    /// <summary>From a menu, to the list of all lessons.</summary>
    Free = 1,

    /// <summary>From the band of a single lesson, and back to where that was.</summary>
    Contextual = 2,
}

/// <summary>What the scene is opened with.</summary>
/// <param name="Context">How the player comes there.</param>
/// <param name="Lesson">The one that he has asked for.</param>
/// <param name="From">Where he comes from, and goes back to; absent where the menu begins anew.</param>
public sealed record FtueVisit(FtueContext Context, TutorialType Lesson = TutorialType.TrainingCamp, MenuPlace? From = null)
{
    private readonly TaskCompletionSource<bool> _welcomed = new();

    /// <summary>Where the player goes on after a lesson.</summary>
    public TextData WayOn => (Context, From?.Tab) switch
    {
        (FtueContext.Guided, _) => Texts.Camp_Quit,
        (FtueContext.Free, _) => Texts.Profile_TrainingCamp,
        (_, MainMenuSubMenus.Collection) => Texts.Button_ToTheCollection,
        _ => Texts.Button_ToTheEvents,
    };

    /// <summary>Ends with the first launch, for whoever leads on from there: true when the player has all that it gives.</summary>
    internal Task<bool> Welcomed => _welcomed.Task;

    internal void EndWelcome(bool isComplete) => _welcomed.TrySetResult(isComplete);
}
