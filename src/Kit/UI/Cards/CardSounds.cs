using Zarn.UI.Sounds;

namespace Zarn.UI.Cards;

/// <summary>The sounds of cards: <c>card.PlaySfx(Sfx.Card(CardKind.Unique))</c></summary>
public static class CardSounds
{
    extension(Sfx)
    {
        /// <summary>The sound of a dealt card. It tells the rarity before the card can be seen.</summary>
        public static string Card(CardKind kind) => kind switch
        {
            CardKind.Premium => "card_premium",
            CardKind.Legendary => "card_legendary",
            CardKind.Unique => "card_unique",
            _ => "card_common",
        };

        /// <summary>The sound of the gleam on a rare card; null for common ones, which don't gleam.</summary>
        public static string? Gleam(CardKind kind) => kind switch
        {
            CardKind.Premium => "gleam_premium",
            CardKind.Legendary => "gleam_legendary",
            CardKind.Unique => "gleam_unique",
            _ => null,
        };
    }
}
