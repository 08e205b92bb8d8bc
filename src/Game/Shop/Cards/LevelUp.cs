using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Shop.Cards;

/// <summary>What a card becomes at its next level, and what that takes.</summary>
/// <param name="Offer">Exchanges one for the other.</param>
/// <param name="Next">The card of the next level.</param>
/// <param name="Dust">What is paid in dust.</param>
/// <param name="Coins">What is paid in coins; many levels need none.</param>
internal sealed record LevelUp(StoreOffer Offer, CardValue Next, int Dust, int Coins)
{
    /// <summary>Absent at the highest level, and as long as the league hasn't told what it costs.</summary>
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
