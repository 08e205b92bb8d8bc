namespace Zarn.UI.Screens;

/// <summary>The light over the screens of the main menu.</summary>
public sealed class TopGlow : Element
{
    private const float AboveTop = 80, RadiusX = 900, RadiusY = 620;

    /// <summary>At the top of the screen, to be the first of its children.</summary>
    public TopGlow()
    {
        Place = Place.Fill();
        Children = [new Glow(Palette.Sky) { Place = Place.TopCentre(-AboveTop - RadiusY, 2 * RadiusX, 2 * RadiusY) }];
    }
}
