using System.Text.Json.Serialization;

namespace Zarn.Platform.Monetisation;

/// <summary>Something that is sold for money, as the platform tells of it and the maker's own catalogue adds to it.</summary>
internal sealed record Product
{
    public Product()
    {
    }

    public Product(GoogleProduct sold)
    {
        (ProductId, Title, Description, Google) = (sold.Sku, sold.Title, sold.Description, sold);
        (Price, PriceCurrencyCode, PriceDecimal) = (sold.Price, sold.PriceCurrencyCode, sold.PriceDecimal);
        (IntroPrice, IntroPriceCurrencyCode) = (sold.IntroPrice, sold.IntroPriceCurrencyCode);
    }

    public Product(DynamicStoreProduct listed) =>
        (ProductId, Title, Price, PriceCurrencyCode, DynamicStore) = (listed.ProductId, listed.Title, listed.Price, listed.CurrencyIso, listed);

    public string ProductId { get; init; } = "";

    public string Title { get; init; } = "";

    public string Description { get; init; } = "";

    /// <summary>As the player reads it, with the currency.</summary>
    public string Price { get; init; } = "";

    public string PriceCurrencyCode { get; init; } = "";

    public string IntroPrice { get; init; } = "";

    public string IntroPriceCurrencyCode { get; init; } = "";

    public double PriceDecimal { get; init; }

    public GoogleProduct Google { get; init; } = new();

    /// <summary>Empty for what the catalogue doesn't know.</summary>
    public DynamicStoreProduct DynamicStore { get; init; } = new();
}

/// <summary>Something that is sold, in the platform's words.</summary>
internal sealed record GoogleProduct
{
    public string Sku { get; init; } = "";

    public string Title { get; init; } = "";

    public string Description { get; init; } = "";

    public string Price { get; init; } = "";

    public string PriceCurrencyCode { get; init; } = "";

    public string Type { get; init; } = "";

    public long PriceAmountMicros { get; init; }

    public string OfferToken { get; init; } = "";

    public string OfferTags { get; init; } = "";

    public string BillingPeriod { get; init; } = "";

    public int BillingCycleCount { get; init; }

    public int RecurrenceMode { get; init; }

    public string IntroPrice { get; init; } = "";

    public long IntroPriceAmountMicros { get; init; }

    public string IntroPriceCurrencyCode { get; init; } = "";

    public string IntroBillingPeriod { get; init; } = "";

    public int IntroBillingCycleCount { get; init; }

    public int IntroRecurrenceMode { get; init; }

    public double PriceDecimal { get; init; }
}

/// <summary>The same in the maker's own catalogue, the dynamic store.</summary>
internal sealed record DynamicStoreProduct
{
    [JsonPropertyName("id")]
    public string ProductId { get; init; } = "";

    /// <summary>"Consumable" or "Durable".</summary>
    public string Type { get; init; } = "";

    public string Title { get; init; } = "";

    public string Tier { get; init; } = "";

    public string Currency { get; init; } = "";

    [JsonPropertyName("currency_sigle")]
    public string CurrencySymbol { get; init; } = "";

    [JsonPropertyName("currency_iso")]
    public string CurrencyIso { get; init; } = "";

    public string Price { get; init; } = "";
}
