using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.UI.Colors;

namespace Zarn.UI;

/// <summary>The light over the screens of the main menu.</summary>
public sealed class TopGlow : Element
{
    private const float AboveTop = 80, RadiusY = 620;

    private readonly Glow _light = new(Palette.Sky);

    /// <summary>At the top of the screen, to be the first of its children.</summary>
    public TopGlow()
    {
        Place = Place.Fill();
        Children = [_light];
    }

    /// <inheritdoc/>
    protected override void Arrange()
    {
        // It reaches beyond the window, but beside the widest canvas the window goes on, and there it has to end with it.
        float radius = Stage.WidestCanvas - Width / 2;
        _light.Place = Place.TopCentre(-AboveTop - RadiusY, 2 * radius, 2 * RadiusY);
        base.Arrange();
    }
}
