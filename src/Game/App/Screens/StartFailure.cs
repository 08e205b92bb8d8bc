using Zarn.Online.Errors;

namespace Zarn.App.Screens;

/// <summary>Why the game didn't start, and whether the player wants to try again.</summary>
public sealed record StartFailure(Code Code)
{
    /// <summary>What happened and what to do. By default it says that the league doesn't answer, or that the disk is full.</summary>
    public TextData Description { get; init; } = ErrorTexts.IsDiskFull(Code) ? Texts.StartFailed_DiskFull : Texts.StartFailed_Description;

    /// <summary>The text of the button for another try.</summary>
    public TextData Remedy { get; init; } = Texts.Button_TryAgain;

    public bool WantsToTryAgain { get; set; }
}
