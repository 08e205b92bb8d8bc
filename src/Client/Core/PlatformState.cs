namespace Zarn.Core;

/// <summary>Whether the player has the game before them.</summary>
public enum PlatformState
{
    Foreground = 0,

    /// <summary>The window is minimised or the machine asleep.</summary>
    Background = 1,

    /// <summary>The game is closing.</summary>
    Suspended = 2,
}
