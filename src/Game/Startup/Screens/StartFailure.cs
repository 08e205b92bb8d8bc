using Zarn.Online.Errors;

namespace Zarn.Startup.Screens;

/// <summary>Why the game didn't start, and the player's wish to try again.</summary>
public sealed record StartFailure(Code Code)
{
    public bool WantsToTryAgain { get; set; }
}
