namespace Zarn.UI.Cards;

/// <summary>How much is printed on a card. Small ones leave out what would be unreadable.</summary>
public enum CardSize
{
    /// <summary>In rows of five and in lists.</summary>
    Small,
    /// <summary>In rows of three.</summary>
    Medium,
    /// <summary>Alone.</summary>
    Large,
}
