/*
 * Reports purchases, balances, cards, rewards and XP through Send, which drops a signal while
 * nobody is signed in or when consent is lacking for it. Methods that also change state here check
 * IsReady themselves first, so that the state doesn't move on for a dropped signal. The visit and
 * purchase counts are raised by separate calls and only read by the purchase signals. ResetEconomy
 * clears the three fields together with the rest of the class.
 */
using Zarn.Core.Json;


namespace Zarn.Online.Tracking;

// Signals about money, cards, rewards and levels.
public static partial class TrackingEvents
{
    private static bool _isWalletSent;
    private static int _storeVisits;
    /// <summary>
    /// Sending a purchase signal doesn't raise this, so the order of calls decides the total: for
    /// the first purchase, totalPurchases is 1 if IncrementPurchases ran before the signal and 0 if
    /// it runs after.
    /// </summary>
    private static int _purchasesThisRun;

    public static void IncrementStoreVisits() => _storeVisits++;

    public static void IncrementPurchases() => _purchasesThisRun++;

    public static void OnInAppPurchase(
        string transactionId, string tavrishTransactionId, string itemId, string moneyCurrency, double moneyIAP, string promotionType)
    {
        // Send would drop the signal by itself, but CountPurchase below would still run.
        if (!IsReady)
            return;
        // The space at the end of this attribute's name is part of it.
        Send("OnIAP", ("storeTransactionId", transactionId), ("tavrishTransactionId", tavrishTransactionId), ("itemId", itemId), ("promotionType ", promotionType),
            ("moneyCurrency", moneyCurrency), ("moneyIAP", moneyIAP), ("totalPurchases", _purchasesThisRun), ("totalStoreVisits", _storeVisits));
        CountPurchase(moneyIAP, moneyCurrency);
    }

    /// <summary>
    /// Needs the player's consent, unlike OnIAP, which is listed in _sentWithoutConsent.
    /// </summary>
    public static void OnIAPSecondaryStorePurchase(string itemId, int itemQuantity, string currencyType, long virtualCurrencyIap) =>
        Send("OnIAPSecondaryStore", ("itemId", itemId), ("itemQuantity", itemQuantity), ("currencyType", currencyType), ("virtualCurrencyIAP", virtualCurrencyIap),
            ("totalPurchases", _purchasesThisRun));

    /// <summary>Sent only once in a run of the game.</summary>
    public static void SendWalletSnapshot(int soft, int hard, int adrenaline, int cardSlots, int dust)
    {
        if (_isWalletSent || !IsReady)
            return;
        // Set only past the readiness check, so a call before sign-in doesn't use up the run's one
        // snapshot.
        _isWalletSent = true;
        Send("OnWallet", ("softCurrencyBalance", soft), ("hardCurrencyBalance", hard), ("adrenalineBalance", adrenaline), ("maxInventory", cardSlots), ("dustBalance", dust));
    }

    /// <param name="cards">How many copies of cards the player owns.</param>
    /// <param name="cardSlots">How many he can own.</param>
    /// <param name="newCards">Cards that were added.</param>
    /// <param name="dusted">Cards that were recycled to dust.</param>
    /// <param name="levelledUp">Cards that were used up for a higher level.</param>
    public static void SendCardInventorySnapshot(
        int cards, int cardSlots, IReadOnlyList<Guid> newCards, IReadOnlyList<Guid> dusted, IReadOnlyList<Guid> levelledUp) =>
        Send("OnCardInventory", ("totalInventory", cards), ("maxInventory", cardSlots), ("exCardList", JsonHelper.ToJson(dusted)),
            ("upCardList", JsonHelper.ToJson(levelledUp)), ("newCards", JsonHelper.ToJson(newCards)));

    public static void OnClaimReward(string rewardSource, string sourceId, string rewardId, string rewardType, int rewardAmount) =>
        Send("OnClaimReward", ("rewardSource", rewardSource), ("sourceID", sourceId), ("rewardID", rewardId), ("rewardType", rewardType), ("rewardAmount", rewardAmount));

    public static void SendOnXPChange(
        int managerLevel, int globalScore, int xpToNextLevel, bool haveTiersToBank, int tiersCount, string seasonId, string progressionItemId)
    {
        if (!IsReady)
            return;
        // Both differences are taken before the counters are overwritten below; the other way
        // round they would be 0. With a stored score of 1200 and a new one of 1350, xpReceived is
        // 150. Any change of level gives levelUp 1, a lower one too.
        Send("OnXPChange", ("managerLevel", managerLevel), ("globalScore", globalScore), ("levelUp", managerLevel != Counted(ManagerLevel) ? 1 : 0),
            ("xpReceived", globalScore - Counted(ManagerXp)), ("xpToNextLevel", xpToNextLevel), ("haveTiersToBank", haveTiersToBank ? 1 : 0),
            ("tiersCount", tiersCount), ("seasonId", seasonId), ("progressionItemId", progressionItemId));
        (_counters[ManagerLevel], _counters[ManagerXp]) = (managerLevel, globalScore);
    }

    /// <summary>
    /// Run by the reset callback in the static constructor. A new static field of this kind has to
    /// be added here, or it keeps its value across resets.
    /// </summary>
    private static void ResetEconomy() => (_isWalletSent, _storeVisits, _purchasesThisRun) = (false, 0, 0);
}
