/*
 * Names the numeric answers of the billing library, two versions of the payment check and the web
 * shop, and maps them to the game's own InitialisationState, ResultState and ValidationState. The
 * mappings are extension methods without state, chosen by the enum's type. Each switch ends in a
 * fallback arm, so a number that has no name here still gives a result instead of an exception.
 * The same number can differ in meaning between enums: -9 is ERR_ANTIPIRACY_BANNED in one and
 * ERR_MISSINGHEADER in another, so a raw code has to be cast to the enum of the service that sent
 * it.
 */
using Zarn.Store.Billing;

namespace Zarn.Platform.Monetisation;

/// <summary>The results of the platform's billing library, with its own numbers.</summary>
internal enum GoogleResultState
{
    SERVICE_TIMEOUT = -3,
    FEATURE_NOT_SUPPORTED = -2,
    SERVICE_DISCONNECTED = -1,
    OK = 0,
    USER_CANCELED = 1,
    SERVICE_UNAVAILABLE = 2,
    BILLING_UNAVAILABLE = 3,
    ITEM_UNAVAILABLE = 4,
    DEVELOPER_ERROR = 5,
    /// <summary>
    /// Has no arm of its own in ToResultState and reaches ResultState.Error through the fallback,
    /// just like an unknown number.
    /// </summary>
    ERROR = 6,
    ITEM_ALREADY_OWNED = 7,
    ITEM_NOT_OWNED = 8,
    NETWORK_ERROR = 12,
    TRANSACTION_NOT_FOUND = 404,
}

/// <summary>The results of the service that checks payments.</summary>
internal enum TavrishValidationStateV2
{
    OK = 0,
    UNAUTHORIZED = 401,
    PERMISSION_NOT_GRANTED = 403,
    NOT_FOUND = 404,
    /// <summary>
    /// Falls through to Pending, since a failure of the server says nothing about the payment.
    /// </summary>
    INTERNAL_SERVER_ERROR = 500,
}

/// <summary>The results of that service's earlier version.</summary>
internal enum TavrishGoogleValidationState
{
    OK = 0,
    ERR_MISSINGACTION = -1,
    ERR_UNALLOWEDACTION = -2,
    INVALIDACTION = -3,
    ERR_MISSINGPLATFORMPARAM = -4,
    /// <summary>
    /// The lower end of the first range that ToValidationState takes as Invalid, -1 to -5. The
    /// unnamed -6 to -8 below it come out as Pending.
    /// </summary>
    ERR_INVALIDPLATFORMPARAM = -5,
    ERR_ANTIPIRACY_BANNED = -9,
    ERR_INVALIDRECEIPTDATA = -10,
    ERR_MISSINGPUBLICKEY = -11,
    ERR_INVALIDPUBLICKEY = -12,
    ERR_MISSINGRECEIPTPARAM = -13,
    ERR_MISSINGSIGNATURE = -14,
    ERR_INVALIDSIGNATURE = -15,
    ERR_PUBLICKEY_NOT_VELMORA = -16,
    /// <summary>
    /// The lower end of the second Invalid range, -9 to -17. The ranges compare numbers, so a new
    /// name with a value inside them becomes Invalid without a change to the switch.
    /// </summary>
    ERR_SIGNATURE_DOES_NOT_MATCH = -17,
    /// <summary>
    /// Lies outside both ranges and so stays Pending, while its neighbour -34 is listed singly as
    /// Invalid.
    /// </summary>
    ERR_PURCHASE_PENDING = -33,
    ERR_PURCHASE_CANCELED = -34,
    ERR_UNKNOWN = -999,
}

/// <summary>The results of the web shop.</summary>
internal enum CodashopState
{
    OK = 0,
    ERR_MISSINGACTION = -1,
    ERR_UNALLOWEDACTION = -2,
    INVALIDACTION = -3,
    ERR_MISSINGPARAM = -4,
    ERR_BAD_PARAMETER = -5,
    ERR_INVALID_HASH = -6,
    ERR_INVALID_USER = -7,
    ERR_FORBIDDEN = -8,
    ERR_MISSINGHEADER = -9,
    ERR_INVALID_JSON = -10,
    ERR_INVALID_ORDER = -11,
    ERR_REQUEST_TOO_OLD = -12,
    ERR_ALREADY_CONSUMED = -13,
}

/// <summary>Translates all these results into those of the game.</summary>
internal static class ResultCodes
{
    /// <summary>
    /// Coarser than ToResultState: four codes merge into ErrorStoreNotAvailable. The fallback takes
    /// the rest, including NETWORK_ERROR, so 12 gives ErrorUnknown here but
    /// ResultState.NetworkError there.
    /// </summary>
    public static InitialisationState ToInitialisationState(this GoogleResultState code) => code switch
    {
        GoogleResultState.OK => InitialisationState.Success,
        GoogleResultState.SERVICE_TIMEOUT => InitialisationState.ErrorTimeOut,
        GoogleResultState.FEATURE_NOT_SUPPORTED or GoogleResultState.SERVICE_DISCONNECTED
            or GoogleResultState.SERVICE_UNAVAILABLE or GoogleResultState.BILLING_UNAVAILABLE => InitialisationState.ErrorStoreNotAvailable,
        _ => InitialisationState.ErrorUnknown,
    };

    /// <summary>
    /// Translates one to one, except that ERROR and unnamed numbers share ResultState.Error.
    /// </summary>
    public static ResultState ToResultState(this GoogleResultState code) => code switch
    {
        GoogleResultState.SERVICE_TIMEOUT => ResultState.ServiceTimeout,
        GoogleResultState.FEATURE_NOT_SUPPORTED => ResultState.FeatureNotSupported,
        GoogleResultState.SERVICE_DISCONNECTED => ResultState.ServiceDisconnected,
        GoogleResultState.OK => ResultState.Success,
        GoogleResultState.USER_CANCELED => ResultState.UserCanceled,
        GoogleResultState.SERVICE_UNAVAILABLE => ResultState.ServiceUnavailable,
        GoogleResultState.BILLING_UNAVAILABLE => ResultState.BillingUnavailable,
        GoogleResultState.ITEM_UNAVAILABLE => ResultState.ItemUnavailable,
        GoogleResultState.DEVELOPER_ERROR => ResultState.DeveloperError,
        GoogleResultState.ITEM_ALREADY_OWNED => ResultState.ItemAlreadyOwned,
        GoogleResultState.ITEM_NOT_OWNED => ResultState.ItemNotOwned,
        GoogleResultState.NETWORK_ERROR => ResultState.NetworkError,
        GoogleResultState.TRANSACTION_NOT_FOUND => ResultState.TransactionNotFound,
        _ => ResultState.Error,
    };

    /// <summary>
    /// Several codes share a result here, so the exact cause can't be read back from it. The codes
    /// -4 to -7 and -9 have no arm and end as Error: ERR_INVALID_HASH, for example, looks the same
    /// to the caller as an unknown number.
    /// </summary>
    public static ResultState ToResultState(this CodashopState code) => code switch
    {
        CodashopState.OK => ResultState.Success,
        CodashopState.ERR_MISSINGACTION or CodashopState.ERR_UNALLOWEDACTION or CodashopState.INVALIDACTION => ResultState.DeveloperError,
        CodashopState.ERR_FORBIDDEN => ResultState.ServiceUnavailable,
        CodashopState.ERR_INVALID_JSON or CodashopState.ERR_INVALID_ORDER => ResultState.TransactionNotFound,
        CodashopState.ERR_REQUEST_TOO_OLD => ResultState.ServiceTimeout,
        CodashopState.ERR_ALREADY_CONSUMED => ResultState.ItemAlreadyOwned,
        _ => ResultState.Error,
    };

    /// <summary>Everything but a clear yes or no counts as pending, and may still be decided.</summary>
    public static ValidationState ToValidationState(this TavrishValidationStateV2 code) => code switch
    {
        TavrishValidationStateV2.OK => ValidationState.Valid,
        TavrishValidationStateV2.UNAUTHORIZED or TavrishValidationStateV2.PERMISSION_NOT_GRANTED or TavrishValidationStateV2.NOT_FOUND => ValidationState.Invalid,
        _ => ValidationState.Pending,
    };

    /// <inheritdoc cref="ToValidationState(TavrishValidationStateV2)"/>
    public static ValidationState ToValidationState(this TavrishGoogleValidationState code) => code switch
    {
        TavrishGoogleValidationState.OK => ValidationState.Valid,
        (<= TavrishGoogleValidationState.ERR_MISSINGACTION and >= TavrishGoogleValidationState.ERR_INVALIDPLATFORMPARAM)
            or (<= TavrishGoogleValidationState.ERR_ANTIPIRACY_BANNED and >= TavrishGoogleValidationState.ERR_SIGNATURE_DOES_NOT_MATCH)
            or TavrishGoogleValidationState.ERR_PURCHASE_CANCELED => ValidationState.Invalid,
        _ => ValidationState.Pending,
    };
}
