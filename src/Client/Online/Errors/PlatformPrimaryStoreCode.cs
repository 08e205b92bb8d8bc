namespace Zarn.Online.Errors;

/// <summary>Why buying with real money failed.</summary>
public enum PlatformPrimaryStoreCode
{
    Generic = 0,
    TransactionInProgress = 1,
    StoreNotAvailable = 2,
    SyncEmpty = 3,
    SyncError = 4,
    PurchaseFailed = 5,
    ValidationFailed = 6,
    InvalidProductType = 7,
    TransactionCompletionFailed = 8,
    SyncNoMatchingProductError = 9,
    PrimaryFailure = 10,
    SynchRequestFailed = 11,
    ProductNoOfferLinked = 12,
    NoInternet = 13,
    IncompleteTransactionInProgress = 14,

    /// <summary>The player thought better of it.</summary>
    Cancelled = 15,
    BoughtByAnotherProfile = 16,
}
