namespace Zarn.UI.Foundation;

/// <summary>
/// Holds the texts and buttons of a scene. In a wide window they are only as wide as a single screen, while the ground fills the window.
/// </summary>
public sealed class SceneMiddle : Element
{
    public SceneMiddle() => Add(new FitsWindow(columns => Place = columns.AreTwo ? Place.FillCentre(Stage.WidestOfOneScreen) : Place.Fill()));
}
