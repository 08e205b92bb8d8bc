namespace Zarn.Online.Sdk;

/// <summary>Something that is bought with play money.</summary>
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

    /// <summary>A former price, shown crossed out; absent where there is none.</summary>
    public string? IntroPrice { get; init; }

    public double PriceDecimal { get; init; }

    public long PriceAmountMicros { get; init; }
}
