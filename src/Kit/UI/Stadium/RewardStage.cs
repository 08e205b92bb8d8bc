using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>
/// The scene of a prize: night with a light in the prize's own colour, and lamps that show how much has arrived. Add the prize to
/// <see cref="Element.Children"/>.
/// </summary>
public sealed class RewardStage : NightLook
{
    private const float MiddleY = 970, NightRadius = 1020;

    public RewardStage(ColorSetting color)
    {
        Mask = Mask.Rectangle;
        Children = [new Sky(static size => Night.Blue(size, MiddleY, NightRadius)), new Shine(color) { Place = Place.Fill() }, Lamps];
    }

    /// <summary>The lamps, which light up from left to right.</summary>
    public BowlLamps Lamps { get; } = new(Bowl.Reward);

    /// <summary>The light in the prize's colour. Its gradient is made while drawing, because only then colours are those of the dark look.</summary>
    private sealed class Shine(ColorSetting color) : Element
    {
        private const float Radius = 400, Strength = 0.28f;

        private SKShader? _light;

        protected override void Draw(SKCanvas canvas)
        {
            SKPoint middle = new(Width / 2, MiddleY);
            _light ??= Shade.Round(middle, Radius, (0, color.GetColor().Fade(Strength)), (1, color.GetColor().Fade(0)));
            canvas.Fill(SKRect.Create(middle.X - Radius, middle.Y - Radius, 2 * Radius, 2 * Radius), _light);
        }

        protected override void OnResized()
        {
            Forget();
            base.OnResized();
        }

        protected override void OnDestroyed()
        {
            Forget();
            base.OnDestroyed();
        }

        private void Forget()
        {
            _light?.Dispose();
            _light = null;
        }
    }
}
