namespace Zarn.UI.Panels;

/// <summary>The dark in which a list ends above the bar at the foot of the screen.</summary>
public sealed class ListEnd : Fade
{
    private const float FadeHeight = 56;

    /// <summary>So far above the foot of its parent, in the colour of what the list lies on.</summary>
    public ListEnd(float above = 0, ColorSetting? ground = null) : base(ground ?? Palette.BackGround)
    {
        Upwards = true;
        Place = Place.Bottom(above, FadeHeight);
    }
}
