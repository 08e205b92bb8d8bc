using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The night behind a scene. It grows with the window, and what stands in it doesn't.</summary>
internal sealed class Sky : Art
{
    private readonly Func<SKSize, Night> _paint;

    /// <param name="paint">The night of a size.</param>
    public Sky(Func<SKSize, Night> paint)
    {
        _paint = paint;
        Place = Engine.Place.Fill();
    }

    protected override void OnResized()
    {
        if (Width > 0)
            Artwork = _paint(new SKSize(Width, Height));
        base.OnResized();
    }
}
