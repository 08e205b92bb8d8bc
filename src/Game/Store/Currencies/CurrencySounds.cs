using Zarn.UI.Goods;
using Zarn.UI.Sounds;

namespace Zarn.Store.Currencies;

/// <summary>The sounds of each currency, by amount.</summary>
public static class CurrencySounds
{
    /// <summary>Played when a single piece reaches the balance.</summary>
    public static string GetPieceSound(CurrencyType currency) => Sfx.Piece(CurrencyTypeMap.GetGood(currency));

    /// <summary>Played when an amount is bought or given.</summary>
    public static string GetHeapSound(CurrencyType currency, int quantity)
    {
        int level = (int)CurrencyTypeMap.GetPackStrengthLevel(currency, quantity);
        // Card slots have more sizes of heaps with a sound of their own.
        return Sfx.Heap(CurrencyTypeMap.GetGood(currency), currency == CurrencyType.CollectionCardSlot ? level + 1 : Math.Min(level / 2, 2) + 1);
    }
}
