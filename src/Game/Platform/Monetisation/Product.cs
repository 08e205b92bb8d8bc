using System.Text.Json.Serialization;

namespace Zarn.Platform.Monetisation;

/// <summary>A product that is sold for money: the platform's data, with additions from the publisher's catalogue.</summary>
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

    /// <summary>The price as text, with the currency.</summary>
    public string Price { get; init; } = "";

    public string PriceCurrencyCode { get; init; } = "";

    public string IntroPrice { get; init; } = "";

    public string IntroPriceCurrencyCode { get; init; } = "";

    public double PriceDecimal { get; init; }

    public GoogleProduct Google { get; init; } = new();

    /// <summary>What other platforms tell of a product; empty on this one.</summary>
    public AppleProduct Apple { get; init; } = new();

    /// <inheritdoc cref="Apple"/>
    public AmazonProduct Amazon { get; init; } = new();

    /// <summary>The catalogue's data; empty when it doesn't know the product.</summary>
    public DynamicStoreProduct DynamicStore { get; init; } = new();
}

/// <summary>A product in the platform's form.</summary>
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

/// <summary>What Apple's store adds to a product.</summary>
internal sealed record AppleProduct
{
    /// <summary>Of the subscriptions of one group a player can have only one.</summary>
    public string SubscriptionGroup { get; init; } = "";

    /// <summary>How many of the <see cref="SubscriptionPeriod"/> a payment lasts.</summary>
    public int SubscriptionPeriodNumber { get; init; }

    /// <summary>The unit, such as a month.</summary>
    public string SubscriptionPeriod { get; init; } = "";
}

/// <summary>What Amazon's store adds to a product.</summary>
internal sealed record AmazonProduct
{
    public string Type { get; init; } = "";

    public string IconUrl { get; init; } = "";
}

/// <summary>A product in the publisher's catalogue, the dynamic store.</summary>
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
