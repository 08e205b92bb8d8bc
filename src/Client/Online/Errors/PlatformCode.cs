namespace Zarn.Online.Errors;

/// <summary>The system that reports a failure: the game with its own services, or the services platform.</summary>
public enum PlatformCode
{
    Zarn = 0,
    VelServices = 1,
}

/// <summary>Reasons why published content can't be read.</summary>
public enum PlatformEntityCode
{
    Generic = 0,
    CacheMandatory = 1,
    FetchingExtendedStorage = 2,
}

/// <summary>Reasons why an answer about events can't be used.</summary>
public enum PlatformEventGenericCode
{
    Generic = 0,
    ParsingFailed = 1,
}

/// <summary>Reasons why there are no first-time rewards.</summary>
public enum PlatformFTUECode
{
    Generic = 0,
    FSDisable = 1,
    OffersNotReceived = 2,
}

/// <summary>Reasons why a ranking can't be requested.</summary>
public enum PlatformLeaderboardCode
{
    Generic = 0,
    UnknownEvent = 1,
}

/// <summary>Reasons why buying with play money fails.</summary>
public enum PlatformPrimaryStoreCode
{
    Generic = 0,
    TransactionInProgress = 1,
    StoreNotAvailable = 2,
    SyncEmpty = 3,
    SyncError = 4,
    PurchaseFailed = 5,

    /// <summary>The payment service refuses to check the payment.</summary>
    ValidationFailed = 6,
    InvalidProductType = 7,
    TransactionCompletionFailed = 8,
    SyncNoMatchingProductError = 9,
    PrimaryFailure = 10,
    SynchRequestFailed = 11,

    /// <summary>The player has bought it, but the store has no offer that gives its content now.</summary>
    ProductNoOfferLinked = 12,
    NoInternet = 13,
    IncompleteTransactionInProgress = 14,

    /// <summary>The player has cancelled the purchase.</summary>
    Cancelled = 15,
    BoughtByAnotherProfile = 16,

    /// <summary>The payment has failed.</summary>
    NotPaid = 17,

    /// <summary>It isn't known whether the player has paid.</summary>
    NoAnswer = 18,
}

/// <summary>Reasons why a request isn't sent.</summary>
public enum PlatformRequestManagerCode
{
    Generic = 0,
    ShuttingDown = 1,
    AlreadyRunning = 2,
    NoInternet = 3,
}

/// <summary>Reasons why there is no ranking of the season.</summary>
public enum PlatformSeasonalLeaderboardCode
{
    Generic = 0,
    StandingNull = 1,
    FSDisable = 2,
}

/// <summary>Reasons why the client itself fails.</summary>
public enum PlatformZarnCode
{
    GenericError = 0,
    GenericSuccess = 1,
    FailedDeserialization = 2,
    UrlInvalid = 3,
}
