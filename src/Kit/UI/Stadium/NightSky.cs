/*
 * Layers two mirrored floodlights over a night gradient. The gradient is made for the size passed
 * to its callback, while the lights keep to a scene 1080 wide.
 */
using SkiaSharp;

namespace Zarn.UI.Stadium;

/// <summary>The night sky between two floodlights, as a background for moving things.</summary>
public sealed class NightSky : Element
{
    private const float MiddleY = 1040, NightRadius = 1120;

    private static readonly Color _middle = Color.Rgb(0x2C3E6C), _near = Color.Rgb(0x1C2B50);
    private static readonly SKSize _scene = new(1080, 1920);
    /// <summary>
    /// Only the left light is configured; the right one is its mirror image, so a change here
    /// affects both.
    /// </summary>
    private static readonly Floodlight _left = new(new(100, 250), -22) { Columns = 4, LampDistance = 34, LampRadius = 11, LampDegrees = -16, Strength = 0.1f, Halo = 0.8f, BeamLength = 1500, BeamStart = 60, BeamEnd = 260 };

    public NightSky()
    {
        Place = Place.Fill();
        Mask = Mask.Rectangle;
        Children = [new Sky(static size => new Night(size, MiddleY, NightRadius, _middle, (0.5f, _near), (1, Palette.Ink), Palette.Ink)), SceneLight.Over(_left, _scene), SceneLight.Over(_left.Mirrored(_scene.Width), _scene)];
    }
}
