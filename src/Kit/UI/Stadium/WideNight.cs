using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>
/// The stadium at night behind things that stand side by side in a wide window, all its lamps on. What lies on it is dark in both looks; in a
/// narrow window there is no night, and the usual ground.
/// </summary>
public sealed class WideNight : NightLook
{
    private readonly Art _night = new() { Place = Place.Fill() };

    public WideNight()
    {
        Children = [_night];
        Add(new FitsWindow(columns => IsNight = _night.Active = columns.AreTwo));
    }

    protected override void OnResized()
    {
        base.OnResized();
        if (Width > 0)
            _night.Artwork = new Drawing(new SKSize(Width, Height));
    }

    private sealed record Drawing(SKSize Size) : Artwork
    {
        private const float Radius = 1280;

        public override SKSize Box => Size;

        public override void Draw(SKCanvas canvas)
        {
            canvas.DrawSoftly(Size, Night.Blue(Size, Size.Height / 2, Radius).Draw);
            // Round the middle of the window's foot.
            new Bowl(4, 141, Size.Height, 1500, 76, 1.12f, 8.5f).Draw(canvas, Size.Width / 2, lit: 1);
        }
    }
}
