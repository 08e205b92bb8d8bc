using Zarn.Store.Packs;
using Zarn.UI.Packs;

namespace Zarn.Store.Rewards;

/// <summary>A prize with its name, for places with enough room: a picture over the quantity and the name.</summary>
internal sealed class NamedPrize : Column
{
    private const float ThingHeight = 116;

    public NamedPrize(Prize prize)
    {
        (Element picture, int count) = prize is PackPrize packs
            ? (new Pack(packs.Pack.GetLook(), ThingHeight * Pack.WidthToHeight), packs.Quantity)
            : RewardTile.Picture(prize, ThingHeight);
        (Gap, Across) = (24, Align.Centre);
        Children =
        [
            picture,
            new LocalizedText(NumberLocalizationHelper.Format(count), TextStyle.Head),
            new LocalizedText(prize.Name, TextStyle.Small, Palette.TextDiamond3) { Align = Align.Centre, MaxLines = 2 },
        ];
    }
}
