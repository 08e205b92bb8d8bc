namespace Zarn.Store.Billing;

/// <summary>The platform's billing: its products, the player's payments, and the league's check of these.</summary>
public interface IMonetisationCore : IDisposable
{
    /// <summary>Raised after every payment, also after one whose request was given up. That payment is then pending.</summary>
    event Action? Paid;

    bool IsStoreAvailable { get; }

    /// <summary>Connects for the player who is signed in.</summary>
    Task<InitialisationState> Initialise();

    Task<BillingAnswer<IReadOnlyList<Product>>> QueryInventory();

    /// <summary>
    /// Asks the player to pay. Without an answer from the platform it ends as timed out. A paid purchase stays pending until it is consumed
    /// or finished.
    /// </summary>
    Task<BillingAnswer<Transaction>> PurchaseProduct(string productId);

    /// <summary>The payments that were neither consumed nor finished.</summary>
    Task<BillingAnswer<IReadOnlyList<Transaction>>> QueryPendingPurchases();

    Task<ValidationAnswer> ValidatePurchase(Transaction transaction);

    /// <summary>Ends the purchase of a product that can be bought again.</summary>
    Task<ResultState> ConsumeProduct(Transaction transaction);

    /// <summary>Ends the purchase of a product that can be bought only once.</summary>
    Task<ResultState> FinishPendingTransaction(Transaction transaction);
}

/// <summary>How connecting to the billing went.</summary>
public enum InitialisationState
{
    Success = 0,
    ErrorStoreNotAvailable = 1,
    ErrorUnknown = 2,
    ErrorTimeOut = 3,
}

/// <summary>How an operation of the billing went.</summary>
public enum ResultState
{
    ServiceTimeout = 0,
    FeatureNotSupported = 1,
    ServiceDisconnected = 2,
    Success = 3,
    UserCanceled = 4,
    ServiceUnavailable = 5,
    BillingUnavailable = 6,
    ItemUnavailable = 7,
    DeveloperError = 8,
    Error = 9,
    ItemAlreadyOwned = 10,
    ItemNotOwned = 11,
    ClientNotAllowed = 12,
    PaymentNotAllowed = 13,
    TransactionNotFound = 14,
    NetworkError = 15,
}

/// <summary>The result of the league's check of a payment.</summary>
public enum ValidationState
{
    /// <summary>The check isn't finished; ask again later.</summary>
    Pending = 0,

    /// <summary>The payment is invalid for good.</summary>
    Invalid = 1,
    Valid = 2,
}

/// <summary>The state of a billing operation, with its result if it succeeded.</summary>
public readonly record struct BillingAnswer<T>(ResultState State, T? Result = default);

/// <summary>The league's answer about a payment.</summary>
/// <param name="State">Whether the payment is valid.</param>
/// <param name="VelmoraTransactionId">The league's own id for a valid payment.</param>
/// <param name="IsUnknown">Whether there is no such payment: nothing was taken from the player.</param>
/// <param name="Message">Details of the check, for developers.</param>
public readonly record struct ValidationAnswer(ValidationState State, string VelmoraTransactionId = "", bool IsUnknown = false, string Message = "");

/// <summary>A product that costs play money.</summary>
/// <param name="ProductId">The platform's id; letter case doesn't matter.</param>
/// <param name="IsDurable">Whether a player can buy it only once.</param>
/// <param name="Title">In the platform's words.</param>
/// <param name="Description">In the platform's words.</param>
/// <param name="Price">As the player reads it, with the currency.</param>
/// <param name="IntroPrice">The earlier, higher price; the same as the price if there was none.</param>
/// <param name="PriceCurrencyCode">Such as "USD".</param>
/// <param name="PriceDecimal">For statistics.</param>
public sealed record Product(
    string ProductId, bool IsDurable, string Title, string Description, TextData Price, TextData IntroPrice, string PriceCurrencyCode, double PriceDecimal)
{
    public bool Is(string productId) => ProductId.Equals(productId, StringComparison.OrdinalIgnoreCase);
}
