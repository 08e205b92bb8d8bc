/*
 * Maps each currency to its look and each amount to a heap size. Both tables are filled by a
 * switch over the currency, whose default arm takes those not named. CurrencyDisplay builds its
 * balances from Currencies.
 */
using Material.Icons;
using Zarn.Core;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.Store;

/// <summary>Names, icons and colours of the currencies, and the heaps in which the shop shows them.</summary>
public static class CurrencyTypeMap
{
    // The smallest quantity of each heap, from the second on.
    private static readonly EnumMapper<CurrencyType, int[]> _heaps = new(currency => currency switch
    {
        CurrencyType.MainCurrency => [1000, 10000, 20000, 30000, 50000],
        CurrencyType.HardCurrency => [500, 1000, 2000, 5000, 10000],
        CurrencyType.AdrenalineCurrency => [150, 300, 500, 1000, 2000],
        CurrencyType.CollectionCardSlot => [10, 15, 25, 50, 100],
        _ => [],
    });

    /// <summary>
    /// Card slots fall to the default arm. The last argument is the OrderingPriority.
    /// </summary>
    public static EnumMapper<CurrencyType, CurrencyUiData> Currencies { get; } = new(currency => currency switch
    {
        CurrencyType.MainCurrency => new(Texts.Currency_Coins, MaterialIconKind.CircleMultiple, Palette.Soft, 0),
        CurrencyType.HardCurrency => new(Texts.Currency_Diamonds, MaterialIconKind.DiamondStone, Palette.Hard, 1),
        CurrencyType.AdrenalineCurrency => new(Texts.Adrenaline, MaterialIconKind.LightningBolt, Palette.Adrenaline, 2),
        CurrencyType.DustCurrency => new(Texts.Currency_Dust, MaterialIconKind.Creation, Palette.Dust, 3),
        _ => new(Texts.Currency_CardSlots, MaterialIconKind.Cards, Palette.TextDiamond2, 4),
    });

    /// <summary>
    /// Counts the thresholds that the quantity reaches: 1000 diamonds reach 500 and 1000, so the
    /// count 2 is Pack3. Five thresholds give 0 to 5, just the range of Pack1 to Pack6. Dust has
    /// none and stays at Pack1.
    /// </summary>
    public static PackStrengthLevel GetPackStrengthLevel(CurrencyType currency, int quantity) =>
        (PackStrengthLevel)_heaps[currency].Count(smallest => quantity >= smallest);
}
