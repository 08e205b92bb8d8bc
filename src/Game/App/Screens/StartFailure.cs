using Zarn.Online.Errors;

namespace Zarn.App.Screens;

/// <summary>Why the game didn't start, and the player's wish to try again.</summary>
public sealed record StartFailure(Code Code)
{
    /// <summary>What happened and what to do, where it isn't the league that doesn't answer.</summary>
    public TextData Description { get; init; } = ErrorTexts.IsDiskFull(Code) ? Texts.StartFailed_DiskFull : Texts.StartFailed_Description;

    /// <summary>What the button says that leads to another try.</summary>
    public TextData Remedy { get; init; } = Texts.Button_TryAgain;

    public bool WantsToTryAgain { get; set; }
}
