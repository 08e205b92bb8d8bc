namespace Zarn.Online.Errors;

/// <summary>Who reports the failure: the game and its own services, or the services platform.</summary>
public enum PlatformCode
{
    Zarn = 0,
    VelServices = 1,
}

/// <summary>Why published content could not be read.</summary>
public enum PlatformEntityCode
{
    Generic = 0,
    CacheMandatory = 1,
    FetchingExtendedStorage = 2,
}

/// <summary>Why an event answer could not be used.</summary>
public enum PlatformEventGenericCode
{
    Generic = 0,
    ParsingFailed = 1,
}

/// <summary>Why first-time rewards are not there.</summary>
public enum PlatformFTUECode
{
    Generic = 0,
    FSDisable = 1,
    OffersNotReceived = 2,
}

/// <summary>Why a ranking could not be asked for.</summary>
public enum PlatformLeaderboardCode
{
    Generic = 0,
    UnknownEvent = 1,
}

/// <summary>Why buying with play money failed.</summary>
public enum PlatformPrimaryStoreCode
{
    Generic = 0,
    TransactionInProgress = 1,
    StoreNotAvailable = 2,
    SyncEmpty = 3,
    SyncError = 4,
    PurchaseFailed = 5,

    /// <summary>Whoever checks payments refuses to check this one.</summary>
    ValidationFailed = 6,
    InvalidProductType = 7,
    TransactionCompletionFailed = 8,
    SyncNoMatchingProductError = 9,
    PrimaryFailure = 10,
    SynchRequestFailed = 11,

    /// <summary>It is the player's, but at the moment nothing can be had for it.</summary>
    ProductNoOfferLinked = 12,
    NoInternet = 13,
    IncompleteTransactionInProgress = 14,

    /// <summary>The player thought better of it.</summary>
    Cancelled = 15,
    BoughtByAnotherProfile = 16,

    /// <summary>The payment came to nothing.</summary>
    NotPaid = 17,

    /// <summary>Nobody says whether the player has paid.</summary>
    NoAnswer = 18,
}

/// <summary>Why a request was refused before it was sent.</summary>
public enum PlatformRequestManagerCode
{
    Generic = 0,
    ShuttingDown = 1,
    AlreadyRunning = 2,
    NoInternet = 3,
}

/// <summary>Why the season's ranking is not there.</summary>
public enum PlatformSeasonalLeaderboardCode
{
    Generic = 0,
    StandingNull = 1,
    FSDisable = 2,
}

/// <summary>Why the client itself could not go on.</summary>
public enum PlatformZarnCode
{
    GenericError = 0,
    GenericSuccess = 1,
    FailedDeserialization = 2,
    UrlInvalid = 3,
}
