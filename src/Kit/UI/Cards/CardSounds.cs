using Zarn.UI.Sounds;

namespace Zarn.UI.Cards;

/// <summary>What cards sound like: <c>card.PlaySfx(Sfx.Card(CardKind.Unique))</c></summary>
public static class CardSounds
{
    extension(Sfx)
    {
        /// <summary>A card is dealt, and its light comes on: how rare it is can be heard before it is seen.</summary>
        public static string Card(CardKind kind) => kind switch
        {
            CardKind.Premium => "card_premium",
            CardKind.Legendary => "card_legendary",
            CardKind.Unique => "card_unique",
            _ => "card_common",
        };

        /// <summary>The gleam of a card that shows off; plain board has none.</summary>
        public static string? Gleam(CardKind kind) => kind switch
        {
            CardKind.Premium => "gleam_premium",
            CardKind.Legendary => "gleam_legendary",
            CardKind.Unique => "gleam_unique",
            _ => null,
        };
    }
}
