using Zarn.UI.Goods;
using Zarn.UI.Sounds;

namespace Zarn.Store.Currencies;

/// <summary>How money sounds: what it is, and how much.</summary>
public static class CurrencySounds
{
    /// <summary>One piece reaches its balance.</summary>
    public static string GetPieceSound(CurrencyType currency) => Sfx.Piece(CurrencyTypeMap.GetGood(currency));

    /// <summary>A heap is bought or given.</summary>
    public static string GetHeapSound(CurrencyType currency, int quantity)
    {
        int level = (int)CurrencyTypeMap.GetPackStrengthLevel(currency, quantity);
        // Card slots come in more sizes that matter.
        return Sfx.Heap(CurrencyTypeMap.GetGood(currency), currency == CurrencyType.CollectionCardSlot ? level + 1 : Math.Min(level / 2, 2) + 1);
    }
}
