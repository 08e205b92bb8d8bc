using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Store.Billing;

namespace Zarn.Store;

/// <summary>The reasons why a purchase, a claim, recycling or levelling up failed, and the sentences that tell the player.</summary>
public static class PurchaseFailure
{
    internal const int OfferGone = 4100, OfferChanged = 4101, NotEnough = 4102, TooMany = 4103, OnceOnly = 4104;

    /// <summary>The sentence for a purchase that didn't succeed.</summary>
    public static TextData Explain(Code failure) => Describe(failure).Sentence;

    /// <summary>Whether the goods may still arrive by themselves, because they were paid for or may have been.</summary>
    public static bool IsOnItsWay(Code failure) => Describe(failure).IsOnItsWay;

    /// <summary>Whether the player has cancelled the purchase.</summary>
    public static bool IsPlayersWish(Code failure) => failure == Of(PlatformPrimaryStoreCode.Cancelled);

    /// <param name="refusal">The league's number for the reason.</param>
    internal static Code Of(int refusal) => ServiceError.CreateVelServiceError(FeatureCode.Store, FeatureStoreCode.ApplyOffer, refusal);

    internal static Code Of(PlatformPrimaryStoreCode reason, ResultState state = default) =>
        ServiceError.CreateZarnError(FeatureCode.PrimaryStore, FeaturePrimaryStoreCode.BuyProduct, (int)reason, (int)state);

    /// <summary>Whether the league's offers are newer than ours.</summary>
    internal static bool IsOutdated(Code failure) => failure.PlatformSpecificCode is OfferGone or OfferChanged;

    /// <summary>Whether the same purchase may succeed later.</summary>
    internal static bool IsPassing(Code failure) => failure.PlatformSpecificCode is < OfferGone or > OnceOnly;

    private static (TextData Sentence, bool IsOnItsWay) Describe(Code failure) => failure == InTurn.Busy ? (Texts.OnItsWay_Another, false)
        : failure.Feature == FeatureCode.PrimaryStore ? (PlatformPrimaryStoreCode)failure.PlatformSpecificCode switch
        {
            PlatformPrimaryStoreCode.Cancelled => (Texts.Purchase_Cancelled, false),
            PlatformPrimaryStoreCode.NoInternet => (Texts.Purchase_NoInternet, false),
            PlatformPrimaryStoreCode.BoughtByAnotherProfile => (Texts.Purchase_OtherProfile, false),
            PlatformPrimaryStoreCode.NotPaid => (Texts.Purchase_Refused, false),
            PlatformPrimaryStoreCode.ValidationFailed => (Texts.Purchase_NoAnswer, false),
            PlatformPrimaryStoreCode.PrimaryFailure or PlatformPrimaryStoreCode.StoreNotAvailable => (Texts.StoreNotAvailable, false),
            PlatformPrimaryStoreCode.TransactionInProgress => (Texts.OnItsWay_Another, false),
            PlatformPrimaryStoreCode.NoAnswer => (Texts.Purchase_NoAnswer, true),
            PlatformPrimaryStoreCode.IncompleteTransactionInProgress => (Texts.Purchase_AlreadyOwned, true),
            _ => (Texts.Purchase_Unfinished, true),
        }
        : (int)failure.PlatformSpecificCode switch
        {
            OfferGone => (Texts.Purchase_OfferGone, false),
            OfferChanged => (Texts.Purchase_OfferChanged, false),
            NotEnough => (Texts.Not_Enough_Currency, false),
            TooMany => (Texts.Purchase_TooMany, false),
            OnceOnly => (Texts.Purchase_OnceOnly, false),
            var offline when offline == ErrorDetails.LostInternet.Code => (Texts.Purchase_NoInternet, false),
            _ => (Texts.Purchase_Refused, false),
        };
}
