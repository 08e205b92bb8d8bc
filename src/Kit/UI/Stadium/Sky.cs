using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The night behind a scene. It fills the window, whatever the size of the scene.</summary>
internal sealed class Sky : Art
{
    private readonly Func<SKSize, Night> _paint;

    /// <param name="paint">Makes the night for a size.</param>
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
