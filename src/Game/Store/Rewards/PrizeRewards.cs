using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Cards;
using Zarn.UI.Packs;

namespace Zarn.Store.Rewards;

/// <summary>Shows what can be won, in a row of text height. <see cref="RewardTiles"/> shows what was won.</summary>
internal static class PrizeRewards
{
    private const float PackWidth = 75, LargePackWidth = 92, BadgeHeight = 56;

    /// <summary>Each thing once, with all that there is of it.</summary>
    public static UI.Numbers.Rewards Show(IEnumerable<Prize> prizes) => new(prizes.Select(static prize => Make(prize, null)));

    /// <summary>Larger, for a list of prizes. A press on a pack tells what may be in it.</summary>
    public static UI.Numbers.Rewards ShowLarge(IEnumerable<Prize> prizes, Action<StoreOffer> packPressed) => new(prizes.Select(prize => Make(prize, packPressed)));

    /// <summary>The items of several rewards together.</summary>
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
