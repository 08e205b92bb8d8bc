using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A <see cref="Shelf"/> with goods on it. Its floodlights come on one after the other when it has appeared.</summary>
public sealed class LitShelf : Element
{
    /// <summary>How far above the foot the goods stand.</summary>
    public const float GoodsAboveFoot = 100;

    private static readonly TimeSpan _betweenLights = TimeSpan.FromSeconds(0.08);

    private readonly Art[] _lights;

    /// <param name="team">Whose colour; blue without a team.</param>
    /// <param name="floodlights">None for bronze, one for silver, two for gold, money and bundles.</param>
    /// <param name="goods">What stands on it.</param>
    /// <param name="height">Of the whole scene.</param>
    public LitShelf(TeamLook? team, int floodlights, Element goods, float height = Shelf.UsualHeight)
    {
        _lights = [.. new[] { Shelf.Left, Shelf.Right }.Take(floodlights).Select(light => SceneLight.Over(light, new(Shelf.Width, height)))];
        Place = Place.Top(height: height);
        Mask = Mask.Rectangle;
        // It ends before the foot does: where that only covers half a pixel, the dark would be seen as a line.
        Element scene = new() { Place = Place.Fill(0, 0, 0, 4), Mask = Mask.Rectangle, Children = [new Art(new ShelfGround(team, height), Shelf.Width) { Place = Place.TopCentre(0, Shelf.Width) }, .. _lights] };
        Children = [scene, new Foot(this) { Place = Place.TopCentre(0, Shelf.Width, height) }, goods];
    }

    /// <summary>What it fades into: a sheet, unless it is a popup.</summary>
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

    /// <summary>It follows the look, as the sheet below it does.</summary>
    private sealed class Foot(LitShelf shelf) : Element
    {
        protected override void Draw(SKCanvas canvas) => Shelf.DrawFoot(canvas, Height, shelf.Below.GetColor());
    }
}
