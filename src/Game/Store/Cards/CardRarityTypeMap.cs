using Zarn.UI.Cards;

namespace Zarn.Store.Cards;

/// <summary>How each rarity is named and drawn.</summary>
public static class CardRarityTypeMap
{
    public static EnumMapper<CardRarity, CardRarityData> Rarities { get; } = new(rarity => rarity switch
    {
        CardRarity.Common => new(CardKind.Common, Palette.Common),
        CardRarity.Premium => new(CardKind.Premium, Palette.Premium),
        CardRarity.Legendary => new(CardKind.Legendary, Palette.Legendary),
        CardRarity.Unique => new(CardKind.Unique, Palette.Unique),
        _ => new(CardKind.FreeAgent, Palette.TextDiamond3),
    });
}

/// <summary>
/// The material of a rarity's cards, and its colour in texts and icons. <see cref="CardLocalizationHelper.GetRarity"/> has its name.
/// </summary>
public sealed record CardRarityData(CardKind Kind, ColorSetting RarityColor);
