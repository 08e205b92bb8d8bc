namespace Zarn.UI.Foundation;

/// <summary>Holds what one reads and presses in a scene. Its ground reaches from edge to edge of a wide window, this no further than on a single screen.</summary>
public sealed class SceneMiddle : Element
{
    public SceneMiddle() => Add(new FitsWindow(columns => Place = columns.AreTwo ? Place.FillCentre(Stage.WidestOfOneScreen) : Place.Fill()));
}
