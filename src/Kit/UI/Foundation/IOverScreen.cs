namespace Zarn.UI.Foundation;

/// <summary>An element over a screen that belongs to it, such as a sheet: a press on it counts as a press on the screen.</summary>
internal interface IOverScreen
{
    /// <summary>The column of that screen; null in scenes without columns.</summary>
    ScreenColumn? Column { get; }
}
