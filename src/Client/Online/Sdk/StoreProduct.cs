namespace Zarn.Online.Sdk;

/// <summary>A product that is sold for play money.</summary>
public sealed record StoreProduct
{
    public string Id { get; init; } = "";

    /// <summary>"Consumable" or "Durable".</summary>
    public string Type { get; init; } = "";

    public string Title { get; init; } = "";

    public string Description { get; init; } = "";

    public string Tier { get; init; } = "";

    public string Currency { get; init; } = "";

    public string CurrencySign { get; init; } = "";

    public string CurrencyIso { get; init; } = "";

    public string Price { get; init; } = "";

    /// <summary>The price before a discount, shown crossed out; null when there is none.</summary>
    public string? IntroPrice { get; init; }

    public double PriceDecimal { get; init; }

    public long PriceAmountMicros { get; init; }
}
