using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Crafting;

namespace Zarn.Shop.Cards;

/// <summary>What cards turn into.</summary>
internal static class Recycling
{
    /// <summary>Absent for what can't be recycled.</summary>
    public static DustInfo? GetDust(this CardServices services, CardValue card) => services.DustConfig.Value?.GetDustInfoByCardValue(card.CardType, card.Level);

    /// <summary>What one copy of each gives.</summary>
    public static (int Dust, int Coins) GetWorth(this CardServices services, IEnumerable<CardValue> cards)
    {
        DustInfo[] worth = [.. cards.Select(services.GetDust).OfType<DustInfo>()];
        return ((int)worth.Sum(static one => one.DustValue), (int)worth.Sum(static one => one.SoftValue));
    }
}
