using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A single floodlight as a drawing of its scene's size, so that it can be switched on separately.</summary>
internal sealed record SceneLight(Floodlight Floodlight, SKSize Scene) : Artwork
{
    /// <summary>Makes the element of a floodlight, in the middle of a window that may be wider than the scene.</summary>
    public static StadiumLight Over(Floodlight floodlight, SKSize scene) => new() { Artwork = new SceneLight(floodlight, scene), Place = Place.TopCentre(0, scene.Width) };

    public override SKSize Box => Scene;

    /// <summary>The lamps are near the edge of the scene, and their glow reaches beyond it.</summary>
    public override float Overhang => 200;

    public override void Draw(SKCanvas canvas) => Floodlight.Draw(canvas);
}
