namespace Zarn.UI.Panels;

/// <summary>Darkens the end of a list above the bar at the bottom of the screen.</summary>
public sealed class ListEnd : Fade
{
    private const float FadeHeight = 56;

    /// <param name="above">The distance from the bottom of its parent.</param>
    /// <param name="ground">The colour behind the list.</param>
    public ListEnd(float above = 0, ColorSetting? ground = null) : base(ground ?? Palette.BackGround)
    {
        Upwards = true;
        Place = Place.Bottom(above, FadeHeight);
    }
}
