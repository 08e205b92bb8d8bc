using SkiaSharp;

namespace Zarn.UI.Stadium;

/// <summary>The lamps round the bowl of a picture. They come on from left to right as something goes on.</summary>
public sealed class BowlLamps : Element, IFilled
{
    private readonly Bowl _bowl, _wide;

    /// <summary>Over the scenery, all lamps off.</summary>
    public BowlLamps(Bowl bowl)
    {
        (_bowl, _wide) = (bowl, bowl.InWideWindow());
        Place = Place.Fill();
    }

    /// <summary>How far they are on, from 0 to 1.</summary>
    public float Fill { get; set => Redraw(ref field, value); }

    /// <summary>How many times a wave of light has run round, from left to right; null while all shine alike.</summary>
    public float? Round { get; set => Redraw(ref field, value); }

    /// <summary>How well one sees them, from 0 to 1. Cheaper than <see cref="Element.Opacity"/>, which takes a picture as large as the window.</summary>
    public float Strength { get; set => Redraw(ref field, value); } = 1;

    protected override void Draw(SKCanvas canvas) => (Width < Stage.WideCanvas ? _bowl : _wide).Draw(canvas, Width / 2, Fill, strength: Strength, run: Round);
}
