using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Packs;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Packs;

namespace Zarn.Store.Rewards;

/// <summary>A prize that was won: a picture over its quantity.</summary>
public sealed class RewardTile : Panel, IHasTip
{
    /// <summary>Size of a tile if there are up to three, and if there are more.</summary>
    internal const float LargeWidth = 317, LargeHeight = 320, SmallSide = 232;

    private const float LargeThing = 180, SmallThing = 116, LargeGap = 18, SmallGap = 22;

    /// <summary>Makes a large tile, or a small one for many prizes.</summary>
    public RewardTile(Prize prize, bool isLarge = true)
    {
        (float width, float height, float thing) = isLarge ? (LargeWidth, LargeHeight, LargeThing) : (SmallSide, SmallSide, SmallThing);
        (Element picture, int count) = Picture(prize, thing);
        Tip = prize is CurrencyPrize money ? CurrencyTypeMap.Currencies[money.Currency].Exactly(money.Quantity) : default;
        Place = Place.At(0, 0, width, height) with { Pivot = new(0.5f) };
        (Padding, Gap, Along, Across) = (0, isLarge ? LargeGap : SmallGap, Align.Centre, Align.Centre);
        Children = [picture, new LocalizedText(NumberLocalizationHelper.Format(count), isLarge ? TextStyle.Title : TextStyle.Head)];
    }

    public TextData Tip { get; }

    /// <summary>The picture of a prize in this height, and its quantity. For a pack with cards of a single rarity these are counted.</summary>
    internal static (Element Picture, int Count) Picture(Prize prize, float height) => prize switch
    {
        CurrencyPrize money => (new Art(new GoodDrawing(CurrencyTypeMap.GetGood(money.Currency)), height), money.Quantity),
        CardPrize cards => (Badge(cards.Rarity, height), cards.Quantity),
        PackPrize { OnlyRarity: var (rarity, cards) } packs => (Badge(rarity, height), cards * packs.Quantity),
        PackPrize packs => (new Pack(packs.Pack.GetLook(), height * Pack.WidthToHeight), packs.Quantity),
        _ => throw new NotSupportedException($"Nobody knows what a {prize.GetType().Name} looks like."),
    };

    private static RarityBadge Badge(CardRarity rarity, float height) => new(CardRarityTypeMap.Rarities[rarity].Kind, height);
}
