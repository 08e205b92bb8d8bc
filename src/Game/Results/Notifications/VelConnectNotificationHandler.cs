/*
 * Yields one notice or none: it needs a linked account, an applicable incentive and an offer to go
 * with it. The three store values given to the base class are what cause the notice to be made
 * anew.
 */
using Material.Icons;
using Zarn.Accounts;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Results.Notifications;

/// <summary>The notice about the reward for connecting an account.</summary>
public sealed class VelConnectNotificationHandler(AccountService accounts, FTUERewardsManager rewards, ISecondaryStoreManager store, PrimaryStoreUiHelper purchases)
    : NotificationHandlerBase(store.Offers, store.Tokens, store.OnTheirWay)
{
    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        if (accounts.LinkingStatus != EAccountLinkStatus.Linked || !rewards.IsConnectionIncentiveFTUEOfferApplicable || rewards.GetConnectionIncentiveFTUEOffer() is not { } thanks)
            yield break;
        // While the reward is on its way the notice stays, with another text and no button, so it
        // can't be claimed again from here. OnTheirWay is also a source, so the notice changes
        // with it.
        bool isOnItsWay = store.OnTheirWay.Value.Contains(thanks.Id);
        yield return new Notification(
            "connected", isOnItsWay ? Texts.OnItsWay : Texts.Notification_VelConnectRewardType, Texts.Notification_VelConnectRewardTitle,
            static () => new NotificationIcon(MaterialIconKind.LinkVariant))
        {
            DebugText = "VelConnectRewardNotification",
            Actions = isOnItsWay ? [] : [new NotificationAction(Texts.Button_Claim, () => purchases.ApplyOffers(store, new StoreOfferBuyRequest(thanks)))],
        };
    }
}
