using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>A drawing with the size of a card.</summary>
internal abstract record CardLayer : Artwork
{
    /// <summary>Room around the card for the ribbon, which wraps around the edge, and for the card's thickness.</summary>
    private const float SticksOut = 16;

    public sealed override SKSize Box => new(CardMaterial.Width, CardMaterial.Height);

    public sealed override float Overhang => SticksOut;
}
