namespace Zarn.Store.Billing;

/// <summary>How a purchase with play money stands.</summary>
/// <param name="ZarnTransactionId">The game's own id for it, whether or not it was paid.</param>
/// <param name="ProductId">What was to be bought.</param>
/// <param name="ResultState">What the platform said.</param>
/// <param name="StoreTransaction">The payment; absent when there was none.</param>
public sealed record PrimaryStoreTransactionInfo(Guid ZarnTransactionId, string ProductId, ResultState ResultState, Transaction? StoreTransaction)
{
    /// <summary>What the league thinks of the payment; absent as long as it hasn't said.</summary>
    public ValidationAnswer? Validation { get; init; }
}
