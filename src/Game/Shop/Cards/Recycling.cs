using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Crafting;

namespace Zarn.Shop.Cards;

/// <summary>Finds what recycling cards brings.</summary>
internal static class Recycling
{
    /// <summary>The gain for a card; null when it can't be recycled.</summary>
    public static DustInfo? GetDust(this CardServices services, CardValue card) => services.DustConfig.Value?.GetDustInfoByCardValue(card.CardType, card.Level);

    /// <summary>The sum for one copy of each card.</summary>
    public static (int Dust, int Coins) GetWorth(this CardServices services, IEnumerable<CardValue> cards)
    {
        DustInfo[] worth = [.. cards.Select(services.GetDust).OfType<DustInfo>()];
        return ((int)worth.Sum(static one => one.DustValue), (int)worth.Sum(static one => one.SoftValue));
    }
}
