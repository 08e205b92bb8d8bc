using System.Text.Json.Serialization;

namespace Zarn.Platform.Monetisation;

/// <summary>The result of checking a payment.</summary>
internal sealed record TavrishTransactionV2
{
    /// <summary>The service's own result code, which says more than valid or not.</summary>
    [JsonIgnore]
    public TavrishValidationStateV2 Answer { get; init; }

    public string Status { get; init; } = "";

    public string Message { get; init; } = "";

    public string TransactionId { get; init; } = "";

    public string PackageName { get; init; } = "";

    public string PurchaseState { get; init; } = "";

    public string ProductId { get; init; } = "";

    public string PurchaseDate { get; init; } = "";

    public long PurchaseDateMs { get; init; }

    public bool WasPreviouslyValidated { get; init; }

    public bool IsSandbox { get; init; }

    public string Metadata { get; init; } = "";

    /// <summary>The service's id for the payment, with which the league delivers the goods.</summary>
    public string VelmoraTransactionId { get; init; } = "";

    public string StartDate { get; init; } = "";

    public long StartDateMs { get; init; }

    public string ExpirationDate { get; init; } = "";

    public long ExpirationDateMs { get; init; }

    public bool IsExpired { get; init; }

    /// <summary>The platform's order id.</summary>
    public string OriginalTransactionId { get; init; } = "";

    public string OriginalPurchaseDate { get; init; } = "";

    public long OriginalPurchaseDateMs { get; init; }
}

/// <summary>The result of checking a payment by the service's earlier version.</summary>
internal sealed record TavrishTransaction
{
    public string TavrishTransactionId { get; init; } = "";

    public string RenewalStatus { get; init; } = "";

    public string ExpiresDate { get; init; } = "";

    public bool Expired { get; init; }

    public bool TrialPeriod { get; init; }

    public bool AutoRenewing { get; init; }
}

/// <summary>A subscription.</summary>
internal sealed record TavrishSubscription
{
    [JsonPropertyName("pack_name")]
    public string ProductId { get; init; } = "";

    [JsonPropertyName("expires_on")]
    public string ExpiresDate { get; init; } = "";

    [JsonPropertyName("transactions_renewal_status")]
    public string RenewalStatus { get; init; } = "";
}

/// <summary>A player's subscriptions.</summary>
internal sealed record TavrishSubscriptionList
{
    public IReadOnlyList<TavrishSubscription> Subscriptions { get; init; } = [];
}
