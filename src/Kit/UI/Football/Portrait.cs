/*
 * Draws an athlete's figure over a disc of the team's home colour mixed with ink, both clipped to
 * one circle in a box of 100 by 100 units.
 */
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>An athlete in a circle, for rows.</summary>
public sealed record Portrait(Kit Kit, string Number) : Artwork
{
    /// <summary>
    /// Two half-turn arcs make the circle, as a single SVG arc that ends where it starts draws
    /// nothing.
    /// </summary>
    private static readonly SKPath _circle = Sketch.Path("M0 50A50 50 0 1 0 100 50A50 50 0 1 0 0 50Z");

    /// <summary>The athlete's pose and personal looks.</summary>
    public AthleteLook Look { get; init; } = AthleteLook.Plain;

    public override SKSize Box => new(100, 100);

    public override void Draw(SKCanvas canvas) => canvas.Clipped(_circle, () =>
    {
        canvas.Fill(_circle, Kit.Team.Home.Mix(Palette.Ink, 0.6f));
        new AthleteFigure(Kit, Number, AthleteLight.Portrait) { Look = Look }.DrawAt(canvas, 3.5f, 3, 93);
    });
}
