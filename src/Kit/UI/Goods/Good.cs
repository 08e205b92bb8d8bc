namespace Zarn.UI.Goods;

/// <summary>The goods that are won or bought in quantities.</summary>
public enum Good
{
    /// <summary>Soft currency.</summary>
    Coins,
    /// <summary>Hard currency.</summary>
    Diamonds,
    /// <summary>The currency that modifiers cost.</summary>
    Adrenaline,
    /// <summary>The currency that recycled cards give.</summary>
    Dust,
    /// <summary>Slots of the card collection.</summary>
    CardSlots,
}
