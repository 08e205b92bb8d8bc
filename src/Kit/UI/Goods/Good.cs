namespace Zarn.UI.Goods;

/// <summary>What can be won or bought by the piece.</summary>
public enum Good
{
    /// <summary>Soft currency.</summary>
    Coins,
    /// <summary>Hard currency.</summary>
    Diamonds,
    /// <summary>What modifiers cost.</summary>
    Adrenaline,
    /// <summary>What cards crumble to.</summary>
    Dust,
    /// <summary>Places in the collection.</summary>
    CardSlots,
}
