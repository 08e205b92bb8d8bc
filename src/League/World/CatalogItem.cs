namespace Zarn.League.World;

/// <summary>Something that a player can hold: a card, a currency, a token.</summary>
public sealed record CatalogItem
{
    public required Guid ItemId { get; init; }

    /// <summary>A readable name for developers; players never see it.</summary>
    public required string NameId { get; init; }

    /// <summary>One of <see cref="ItemType"/>.</summary>
    public required string Type { get; init; }
    public required string[] Tags { get; init; }
    public int Revision { get; init; } = 1;
    public int? MaximumQuantity { get; init; }

    /// <summary>How many seconds a copy lasts after it was given; null for ever.</summary>
    public int? Duration { get; init; }

    /// <summary>Set for the cards of athletes, free agents included.</summary>
    public Card? Card { get; init; }

    /// <summary>Set for modifiers.</summary>
    public ModifierCard? Modifier { get; init; }

    public bool Has(string tag) => Tags.Contains(tag, StringComparer.OrdinalIgnoreCase);
}

/// <summary>The types of catalog items.</summary>
public static class ItemType
{
    public const string Common = "Common";
    public const string Premium = "Premium";
    public const string Legendary = "Legendary";
    public const string FreeAgent = "FreeAgent";
    public const string Modifier = "Modifier";
    public const string Currency = "Currency";
    public const string Token = "Token";
    public const string PrimaryStore = "Primarystore";
    public const string FirstTimeToken = "FTUERewardsToken";
    public const string Experience = "XP";
}

/// <summary>The tags that tell the currencies apart.</summary>
public static class CurrencyTag
{
    public const string Soft = "Soft_currency";
    public const string Hard = "Hard_currency";
    public const string Dust = "Dust_currency";
    public const string Adrenaline = "Adrenaline";
    public const string CardSlots = "Collection_card_slot_currency";
}
