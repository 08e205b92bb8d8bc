using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A floodlight alone, as large as its scene, so that it can come on by itself.</summary>
internal sealed record SceneLight(Floodlight Floodlight, SKSize Scene) : Artwork
{
    /// <summary>The light in the middle of a window that may be wider than the scene.</summary>
    public static StadiumLight Over(Floodlight floodlight, SKSize scene) => new() { Artwork = new SceneLight(floodlight, scene), Place = Place.TopCentre(0, scene.Width) };

    public override SKSize Box => Scene;

    /// <summary>The lamps stand near the edge and glow beyond it.</summary>
    public override float Overhang => 200;

    public override void Draw(SKCanvas canvas) => Floodlight.Draw(canvas);
}
