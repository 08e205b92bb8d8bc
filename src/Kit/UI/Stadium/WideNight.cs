using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>
/// The stadium at night, with all lamps on, behind things that stand side by side in a wide window. Its children are in the dark look then. In a
/// narrow window there is no night, and they have the player's look.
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
            // The rings are centred on the bottom of the window.
            new Bowl(4, 141, Size.Height, 1500, 76, 1.12f, 8.5f).Draw(canvas, Size.Width / 2, lit: 1);
        }
    }
}
