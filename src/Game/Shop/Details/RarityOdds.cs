/*
 * Shows a column for each rarity that a bundle can yield, with its percentage beside a badge and
 * its name below. The constructor pairs the three shares with their rarities, drops those that
 * aren't above zero and passes the rest to Make.
 */
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.UI.Cards;

namespace Zarn.Shop.Details;

/// <summary>The odds of each rarity. Impossible ones are left out.</summary>
internal sealed class RarityOdds : Row
{
    private const float BadgeHeight = 78, BadgeGap = 20, CaptionGap = 24, Distance = 100;

    public RarityOdds(RarityBundle rarities)
    {
        (CardRarity Rarity, float Share)[] all = [(CardRarity.Common, rarities.Common), (CardRarity.Premium, rarities.Premium), (CardRarity.Legendary, rarities.Legendary)];
        Gap = Distance;
        // If only the Legendary share is 0, two columns remain, Common before Premium; if all are
        // 0, the row is empty.
        Children = [.. all.Where(static odds => odds.Share > 0).Select(static odds => Make(odds.Rarity, odds.Share))];
    }

    private static Column Make(CardRarity rarity, float share) => new()
    {
        Gap = CaptionGap,
        Children =
        [
            new Row { Gap = BadgeGap, Children = [new RarityBadge(CardRarityTypeMap.Rarities[rarity].Kind, BadgeHeight), new LocalizedText(OddsTexts.Percent(share), TextStyle.Score)] },
            new LocalizedText(CardLocalizationHelper.GetRarity(rarity), TextStyle.Small, Palette.TextDiamond3),
        ],
    };
}
