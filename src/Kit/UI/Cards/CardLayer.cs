using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>Anything as large as a card.</summary>
internal abstract record CardLayer : Artwork
{
    /// <summary>For the ribbon, which wraps round the edge, and for the card's thickness.</summary>
    private const float SticksOut = 16;

    public sealed override SKSize Box => new(CardMaterial.Width, CardMaterial.Height);

    public sealed override float Overhang => SticksOut;
}
