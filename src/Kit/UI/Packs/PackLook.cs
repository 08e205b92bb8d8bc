namespace Zarn.UI.Packs;

/// <summary>What a pack looks like.</summary>
/// <param name="Foil">Its wrapping.</param>
/// <param name="Band">What is inside.</param>
/// <param name="Cards">How many cards; null where it isn't written on it.</param>
/// <param name="Strength">Strokes that count it among others of its kind, from 0 to 3.</param>
public sealed record PackLook(Foil Foil, PackBand Band, int? Cards = null, int Strength = 0)
{
    /// <summary>The same on a large pack, where the teams of a game stand alone.</summary>
    public int? CardsOnLarge => Band is TwoTeamsBand ? null : Cards;

    /// <summary>A bronze pack, the first of three strengths.</summary>
    public static PackLook Classic(PackBand band, int cards) => new(Foil.Bronze, band, cards, 1);

    /// <summary>A silver pack.</summary>
    public static PackLook ClassicPlus(PackBand band, int cards) => new(Foil.Silver, band, cards, 2);

    /// <summary>A golden pack.</summary>
    public static PackLook Dynasty(PackBand band, int cards) => new(Foil.Gold, band, cards, 3);
}
