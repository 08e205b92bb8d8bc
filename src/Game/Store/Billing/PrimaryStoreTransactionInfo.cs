namespace Zarn.Store.Billing;

/// <summary>The state of a purchase with play money.</summary>
/// <param name="ZarnTransactionId">The game's own id for the purchase, whether or not it was paid.</param>
/// <param name="ProductId">The product to buy.</param>
/// <param name="ResultState">The platform's answer.</param>
/// <param name="StoreTransaction">The payment; null if there was none.</param>
public sealed record PrimaryStoreTransactionInfo(Guid ZarnTransactionId, string ProductId, ResultState ResultState, Transaction? StoreTransaction)
{
    /// <summary>The league's check of the payment; null until it has answered.</summary>
    public ValidationAnswer? Validation { get; init; }
}
