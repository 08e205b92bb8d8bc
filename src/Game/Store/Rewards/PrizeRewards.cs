using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Cards;
using Zarn.UI.Packs;

namespace Zarn.Store.Rewards;

/// <summary>Shows the prizes that can be won, in a row as high as a text. <see cref="RewardTiles"/> shows those that were won.</summary>
internal static class PrizeRewards
{
    private const float PackWidth = 75, LargePackWidth = 92, BadgeHeight = 56;

    /// <summary>Shows each prize once, with its whole quantity.</summary>
    public static UI.Numbers.Rewards Show(IEnumerable<Prize> prizes) => new(prizes.Select(static prize => Make(prize, null)));

    /// <summary>Shows the prizes larger, for a list. A press on a pack opens its odds.</summary>
    public static UI.Numbers.Rewards ShowLarge(IEnumerable<Prize> prizes, Action<StoreOffer> packPressed) => new(prizes.Select(prize => Make(prize, packPressed)));

    /// <summary>Adds up the quantities of the same items in several rewards.</summary>
    public static IEnumerable<SecondaryStoreItem> Sum(IEnumerable<SecondaryStoreItem> items) =>
        items.GroupBy(static item => item.ItemId).Select(static same => same.First() with { Quantity = same.Sum(static item => item.Quantity) });

    private static Reward Make(Prize prize, Action<StoreOffer>? packPressed) => prize switch
    {
        CurrencyPrize money => new Reward(CurrencyTypeMap.Currencies[money.Currency], money.Quantity, isLarge: packPressed is not null),
        CardPrize cards => new Reward(new RarityBadge(CardRarityTypeMap.Rarities[cards.Rarity].Kind, BadgeHeight), cards.Quantity),
        PackPrize packs => new Reward(MakePack(packs.Pack, packPressed), packs.Quantity, isLarge: packPressed is not null),
        _ => throw new NotSupportedException($"Nobody knows what a {prize.GetType().Name} looks like."),
    };

    private static Element MakePack(StoreOffer offer, Action<StoreOffer>? pressed) => pressed is null
        ? new Pack(offer.GetLook(), PackWidth)
        : new PictureButton(new Pack(offer.GetLook(), LargePackWidth), radius: 8) { Press = () => pressed(offer) };
}
