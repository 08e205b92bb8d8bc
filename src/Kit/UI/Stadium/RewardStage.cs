using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The night in which something that was won shines in its own colour. The lamps round it tell how much of it is on its way; what belongs to it goes into <see cref="Element.Children"/>.</summary>
public sealed class RewardStage : NightLook
{
    private const float MiddleY = 970, NightRadius = 1020;

    public RewardStage(ColorSetting color)
    {
        Mask = Mask.Rectangle;
        Children = [new Sky(static size => Night.Blue(size, MiddleY, NightRadius)), new Shine(color) { Place = Place.Fill() }, Lamps];
    }

    /// <summary>They come on from left to right.</summary>
    public BowlLamps Lamps { get; } = new(Bowl.Reward);

    /// <summary>Drawn anew, for only then the night has its colours.</summary>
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
