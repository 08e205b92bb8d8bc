/*
 * Holds the result of PrimaryStoreClient.RecordPurchase, which returns the same record again when
 * an order is repeated.
 */
namespace Zarn.Online.Sdk;

/// <summary>The league's confirmation of a purchase.</summary>
public sealed record PurchaseRecord
{
    public string Status { get; init; } = "";

    public string ProductId { get; init; } = "";

    public string TransactionId { get; init; } = "";

    public string VelmoraTransactionId { get; init; } = "";

    public bool WasPreviouslyValidated { get; init; }
}
