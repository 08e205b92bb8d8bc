using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.Store.Billing;

/// <summary>Where something was paid.</summary>
public enum TransactionSource
{
    None = 0,
    Apple = 1,
    Google = 2,
    Amazon = 3,
    Codashop = 4,
}

/// <summary>A payment. What proves it, its id among that, belongs into no log.</summary>
public sealed record Transaction
{
    public string ProductId { get; init; } = "";

    /// <summary>The platform's own word for the payment, with which it is finished.</summary>
    public string TransactionId { get; init; } = "";

    /// <summary>The player's order, by which everybody knows it.</summary>
    public string OrderId => Source == TransactionSource.Codashop ? Codashop.OrderId : Google.OrderId;

    /// <summary>In milliseconds since 1970.</summary>
    public long PurchaseTime { get; init; }

    public TransactionSource Source { get; init; }

    /// <summary>All that the platform says of it.</summary>
    public GoogleTransaction Google { get; init; } = new();

    /// <summary>The same for one that was paid on the web.</summary>
    public CodashopTransaction Codashop { get; init; } = new();

    public override string ToString() => $"{ProductId}, order {OrderId}";
}

/// <summary>A payment in the platform's words.</summary>
public sealed record GoogleTransaction
{
    /// <summary>The state of a receipt that was given before anything was paid, as for cash.</summary>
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

    /// <summary>The platform's, under the receipt.</summary>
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

/// <summary>A payment on the web, in that shop's words.</summary>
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
