namespace Zarn.Store;

/// <summary>What the player has to pay with, and how many cards fit into the collection.</summary>
public sealed record PlayerCurrencies
{
    public int SoftQuantity { get; init; }
    public int HardQuantity { get; init; }
    public int DustQuantity { get; init; }
    public int AdrenalineQuantity { get; init; }
    public int CollectionCardSlotQuantity { get; init; }

    /// <summary>The quantity of one currency.</summary>
    public int this[CurrencyType currency] => currency switch
    {
        CurrencyType.HardCurrency => HardQuantity,
        CurrencyType.MainCurrency => SoftQuantity,
        CurrencyType.DustCurrency => DustQuantity,
        CurrencyType.AdrenalineCurrency => AdrenalineQuantity,
        CurrencyType.CollectionCardSlot => CollectionCardSlotQuantity,
        _ => throw new ArgumentOutOfRangeException(nameof(currency)),
    };
}
