namespace Zarn.UI.Foundation;

/// <summary>Lies over a screen and belongs to it all the same, such as a sheet: what is pressed there counts as pressed on the screen.</summary>
internal interface IOverScreen
{
    /// <summary>What that screen stands on; none where the scene has no columns.</summary>
    ScreenColumn? Column { get; }
}
