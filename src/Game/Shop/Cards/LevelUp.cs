using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Shop.Cards;

/// <summary>The next level of a card, and its price.</summary>
/// <param name="Offer">The offer that exchanges the card for the next one.</param>
/// <param name="Next">The card of the next level.</param>
/// <param name="Dust">The price in dust.</param>
/// <param name="Coins">The price in coins; 0 for many levels.</param>
internal sealed record LevelUp(StoreOffer Offer, CardValue Next, int Dust, int Coins)
{
    /// <summary>The next level of a card; null at the highest, and until the price is known.</summary>
    public static LevelUp? Of(CardValue card, CardServices services)
    {
        if (services.Store.Offers.Value.GetValueOrDefault(card.LevelUpId) is not { } offer
            || offer.Items.FirstOrDefault(static item => item.Quantity > 0) is not { } gained
            || services.CreateCard(gained.Id) is not { } next
            || services.LevelupConfig.Value?.GetLevelInfoByCardRarity(card.CardType)?.FirstOrDefault(level => level.CardLevel == card.Level) is not { } cost)
            return null;
        return new LevelUp(offer, next, (int)cost.NextLevelValue, (int)cost.NextLevelSoftValue);
    }

    public bool CanBePaid(PlayerCurrencies held) => held.DustQuantity >= Dust && held.SoftQuantity >= Coins;
}
