namespace Zarn.Store.Billing;

/// <summary>The platform's billing: what it sells, the player's payment, and the word of the league that a payment is good.</summary>
public interface IMonetisationCore : IDisposable
{
    /// <summary>Raised after every payment, also one that is told when nobody waits for it any more. That one comes back as pending.</summary>
    event Action? Paid;

    bool IsStoreAvailable { get; }

    /// <summary>Connects for the player who is signed in.</summary>
    Task<InitialisationState> Initialise();

    Task<BillingAnswer<IReadOnlyList<Product>>> QueryInventory();

    /// <summary>Asks the player to pay. A platform that doesn't tell how it went has timed out in the end. From a success on, the purchase comes back as pending until it is consumed or finished.</summary>
    Task<BillingAnswer<Transaction>> PurchaseProduct(string productId);

    /// <summary>What was paid for and never consumed or finished.</summary>
    Task<BillingAnswer<IReadOnlyList<Transaction>>> QueryPendingPurchases();

    Task<ValidationAnswer> ValidatePurchase(Transaction transaction);

    /// <summary>Ends a purchase that can be made again.</summary>
    Task<ResultState> ConsumeProduct(Transaction transaction);

    /// <summary>Ends a purchase that there is once.</summary>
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

/// <summary>What the league thinks of a payment.</summary>
public enum ValidationState
{
    /// <summary>It hasn't said yet, and is to be asked again.</summary>
    Pending = 0,

    /// <summary>It is worth nothing, for good.</summary>
    Invalid = 1,
    Valid = 2,
}

/// <summary>How an operation went, with what it brought when it succeeded.</summary>
public readonly record struct BillingAnswer<T>(ResultState State, T? Result = default);

/// <summary>What the league thinks of a payment.</summary>
/// <param name="State">Whether it is good.</param>
/// <param name="VelmoraTransactionId">The league's own id for one that is.</param>
/// <param name="IsUnknown">Whether there is no such payment: nothing was taken.</param>
/// <param name="Message">What the check has to say about it, for developers.</param>
public readonly record struct ValidationAnswer(ValidationState State, string VelmoraTransactionId = "", bool IsUnknown = false, string Message = "");

/// <summary>Something that is sold for play money.</summary>
/// <param name="ProductId">The platform's id; letter case doesn't matter.</param>
/// <param name="IsDurable">Whether one can have it only once.</param>
/// <param name="Title">In the platform's words.</param>
/// <param name="Description">In the platform's words.</param>
/// <param name="Price">As the player reads it, with the currency.</param>
/// <param name="IntroPrice">A former, higher price; the same where there is none.</param>
/// <param name="PriceCurrencyCode">Such as "USD".</param>
/// <param name="PriceDecimal">For statistics.</param>
public sealed record Product(
    string ProductId, bool IsDurable, string Title, string Description, TextData Price, TextData IntroPrice, string PriceCurrencyCode, double PriceDecimal)
{
    public bool Is(string productId) => ProductId.Equals(productId, StringComparison.OrdinalIgnoreCase);
}
