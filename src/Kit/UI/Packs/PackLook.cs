namespace Zarn.UI.Packs;

/// <summary>The looks of a pack.</summary>
/// <param name="Foil">The wrapping.</param>
/// <param name="Band">The band, which shows the contents.</param>
/// <param name="Cards">The number of cards; null if it isn't printed on the pack.</param>
/// <param name="Strength">The number of strokes that show its quality, from 0 to 3.</param>
public sealed record PackLook(Foil Foil, PackBand Band, int? Cards = null, int Strength = 0)
{
    /// <summary>The number on a large pack. There is none beside the two teams of a game.</summary>
    public int? CardsOnLarge => Band is TwoTeamsBand ? null : Cards;

    /// <summary>A bronze pack, the first of three strengths.</summary>
    public static PackLook Classic(PackBand band, int cards) => new(Foil.Bronze, band, cards, 1);

    /// <summary>A silver pack.</summary>
    public static PackLook ClassicPlus(PackBand band, int cards) => new(Foil.Silver, band, cards, 2);

    /// <summary>A golden pack.</summary>
    public static PackLook Dynasty(PackBand band, int cards) => new(Foil.Gold, band, cards, 3);
}
