using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.Store.Billing;

/// <summary>Where a payment was made.</summary>
public enum TransactionSource
{
    None = 0,
    Apple = 1,
    Google = 2,
    Amazon = 3,
    Codashop = 4,
}

/// <summary>A payment. What proves it, such as <see cref="TransactionId"/>, must not be logged.</summary>
public sealed record Transaction
{
    public string ProductId { get; init; } = "";

    /// <summary>The platform's id for the payment, needed to finish it.</summary>
    public string TransactionId { get; init; } = "";

    /// <summary>The order's id, which may be logged and shown.</summary>
    public string OrderId => Source == TransactionSource.Codashop ? Codashop.OrderId : Google.OrderId;

    /// <summary>In milliseconds since 1970.</summary>
    public long PurchaseTime { get; init; }

    public TransactionSource Source { get; init; }

    /// <summary>The platform's data for a payment in the game.</summary>
    public GoogleTransaction Google { get; init; } = new();

    /// <summary>The web shop's data for a payment on the web.</summary>
    public CodashopTransaction Codashop { get; init; } = new();

    public override string ToString() => $"{ProductId}, order {OrderId}";
}

/// <summary>The platform's data about a payment.</summary>
public sealed record GoogleTransaction
{
    /// <summary>The state of a receipt that was issued before the payment, as for cash.</summary>
    private const int Deferred = 4;

    public string Sku { get; init; } = "";

    public string OrderId { get; init; } = "";

    public long PurchaseTime { get; init; }

    public bool Acknowledged { get; init; }

    public int PurchaseState { get; init; }

    /// <summary>The receipt.</summary>
    public string OriginalJson { get; init; } = "";

    public string DeveloperPayload { get; init; } = "";

    public string PackageName { get; init; } = "";

    public string PurchaseToken { get; init; } = "";

    /// <summary>The platform's signature of the receipt.</summary>
    public string Signature { get; init; } = "";

    public bool AutoRenewing { get; init; }

    public string ObfuscatedProfileId { get; init; } = "";

    public string ObfuscatedAccountId { get; init; } = "";

    /// <summary>Whether the money is still to come.</summary>
    [JsonIgnore]
    public bool IsDeferredPurchase
    {
        get
        {
            try { return JsonHelper.ParseJson<Receipt>(OriginalJson)?.PurchaseState == Deferred; }
            catch (JsonException) { return false; }
        }
    }

    public override string ToString() => $"order {OrderId}, state {PurchaseState}, acknowledged {Acknowledged}, renewing {AutoRenewing}, deferred {IsDeferredPurchase}";

    private sealed record Receipt(int PurchaseState = 0);
}

/// <summary>The web shop's data about a payment.</summary>
public sealed record CodashopTransaction
{
    public string Status { get; init; } = "";

    public string Message { get; init; } = "";

    public string VelTransactionId { get; init; } = "";

    public string OrderId { get; init; } = "";

    public string TxnId { get; init; } = "";

    public string UserId { get; init; } = "";

    public string Sku { get; init; } = "";

    public string IsTest { get; init; } = "";

    public string PriceCurrency { get; init; } = "";

    public string PriceAmount { get; init; } = "";

    public string PurchaseDate { get; init; } = "";

    public override string ToString() => $"order {OrderId}, {Sku}, {Status}";
}
