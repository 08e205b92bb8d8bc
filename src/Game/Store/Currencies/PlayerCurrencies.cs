namespace Zarn.Store.Currencies;

/// <summary>A quantity of each currency, with the slots of the card collection: the player's balance or a gain.</summary>
public sealed record PlayerCurrencies
{
    public static readonly PlayerCurrencies None = new();

    public int SoftQuantity { get; init; }
    public int HardQuantity { get; init; }
    public int DustQuantity { get; init; }
    public int AdrenalineQuantity { get; init; }
    public int CollectionCardSlotQuantity { get; init; }

    /// <summary>The quantity of one currency; 0 for one that this version doesn't know.</summary>
    public int this[CurrencyType currency] => currency switch
    {
        CurrencyType.HardCurrency => HardQuantity,
        CurrencyType.MainCurrency => SoftQuantity,
        CurrencyType.DustCurrency => DustQuantity,
        CurrencyType.AdrenalineCurrency => AdrenalineQuantity,
        CurrencyType.CollectionCardSlot => CollectionCardSlotQuantity,
        _ => 0,
    };

    /// <summary>A copy with another quantity of one currency.</summary>
    public PlayerCurrencies With(CurrencyType currency, int quantity) => currency switch
    {
        CurrencyType.HardCurrency => this with { HardQuantity = quantity },
        CurrencyType.MainCurrency => this with { SoftQuantity = quantity },
        CurrencyType.DustCurrency => this with { DustQuantity = quantity },
        CurrencyType.AdrenalineCurrency => this with { AdrenalineQuantity = quantity },
        CurrencyType.CollectionCardSlot => this with { CollectionCardSlotQuantity = quantity },
        _ => throw new ArgumentOutOfRangeException(nameof(currency)),
    };
}
