using SkiaSharp;

namespace Zarn.UI.Stadium;

/// <summary>The stadium's lamps in a scene, which light up from left to right to show a progress.</summary>
public sealed class BowlLamps : Element, IFilled
{
    private readonly Bowl _bowl, _wide;

    public BowlLamps(Bowl bowl)
    {
        (_bowl, _wide) = (bowl, bowl.InWideWindow());
        Place = Place.Fill();
    }

    /// <summary>The share of lamps that are on, from 0 to 1.</summary>
    public float Fill { get; set => Redraw(ref field, value); }

    /// <summary>The position of waves of light that run through the lamps, in rounds; null if all are equally bright.</summary>
    public float? Round { get; set => Redraw(ref field, value); }

    /// <summary>
    /// The opacity of the lamps, from 0 to 1. Cheaper than <see cref="Element.Opacity"/>, which needs a layer as large as the window.
    /// </summary>
    public float Strength { get; set => Redraw(ref field, value); } = 1;

    protected override void Draw(SKCanvas canvas) => (Width < Stage.WideCanvas ? _bowl : _wide).Draw(canvas, Width / 2, Fill, strength: Strength, run: Round);
}
