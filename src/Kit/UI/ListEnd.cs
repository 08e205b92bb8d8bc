using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>The dark in which a list ends above the bar at the foot of the screen.</summary>
public sealed class ListEnd : Fade
{
    private const float FadeHeight = 56;

    /// <summary>So far above the foot of its parent.</summary>
    public ListEnd(float above = 0) : base(Palette.BackGround)
    {
        Upwards = true;
        Place = Place.Bottom(above, FadeHeight);
    }
}
