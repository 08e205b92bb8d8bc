using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A <see cref="Shelf"/> with goods on it. Its floodlights come on one after the other when it appears.</summary>
public sealed class LitShelf : Element
{
    /// <summary>The height at which the goods stand, from the bottom.</summary>
    public const float GoodsAboveFoot = 100;

    private static readonly TimeSpan _betweenLights = TimeSpan.FromSeconds(0.08);

    private readonly Art[] _lights;

    /// <param name="team">The team whose colour it has; null for blue.</param>
    /// <param name="floodlights">None for bronze, one for silver, two for gold, money and bundles.</param>
    /// <param name="goods">The goods.</param>
    /// <param name="height">The height of the whole scene.</param>
    public LitShelf(TeamLook? team, int floodlights, Element goods, float height = Shelf.UsualHeight)
    {
        _lights = [.. new[] { Shelf.Left, Shelf.Right }.Take(floodlights).Select(light => SceneLight.Over(light, new(Shelf.Width, height)))];
        Place = Place.Top(height: height);
        Mask = Mask.Rectangle;
        // The scene is a little shorter than its lower edge, the foot. Otherwise a dark line would be visible where the foot covers only half
        // a pixel.
        Element scene = new() { Place = Place.Fill(0, 0, 0, 4), Mask = Mask.Rectangle, Children = [new Art(new ShelfGround(team, height), Shelf.Width) { Place = Place.TopCentre(0, Shelf.Width) }, .. _lights] };
        Children = [scene, new Foot(this) { Place = Place.TopCentre(0, Shelf.Width, height) }, goods];
    }

    /// <summary>The colour below the scene, into which it fades. Set it if that isn't a sheet.</summary>
    public ColorSetting Below { get; init; } = Palette.Default_1;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        for (int i = 0; i < _lights.Length; i++)
        {
            Art light = _lights[i];
            light.Opacity = 0;
            After(TimeSpan.FromSeconds(Motions.Panel.Seconds) + i * _betweenLights, () => light.LightUp());
        }
    }

    /// <summary>The lower edge. It is drawn separately, because it follows the look like the sheet below it.</summary>
    private sealed class Foot(LitShelf shelf) : Element
    {
        protected override void Draw(SKCanvas canvas) => Shelf.DrawFoot(canvas, Height, shelf.Below.GetColor());
    }
}
