using System.Globalization;
using Zarn.Events;
using Zarn.LiveOps.Popups;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Shop;
using Zarn.Shop.Details;
using Zarn.Storage;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.LiveOps;

/// <summary>
/// Popups that the main menu opens by itself: it reminds guests to connect an account, and tells newcomers once of their gift and of the
/// starter pack.
/// </summary>
/// <param name="prompts">Decides when a popup may open by itself.</param>
/// <param name="shop">Sells what is offered.</param>
/// <param name="config">Holds how often to remind a guest.</param>
/// <param name="sequencer">Tells when the player has seen new rewards.</param>
/// <param name="popups">Remembers whether the player knows of the gift.</param>
/// <param name="steps">Knows whether the player has registered a line-up yet.</param>
/// <param name="makeLinkPanel">Makes the offer to connect an account, and calls back after the answer; null for players who have one.</param>
public sealed class MainMenuPrompts(
    Prompts prompts, ShopServices shop, OnlineConfigManager config, RewardSequencerManager sequencer, IPopupManager popups, ILive<FirstSteps> steps, Func<Action, GenericModalPopup?> makeLinkPanel) : Behaviour
{
    private const string RunsKey = "MainMenuBootCount", StarterPackKey = "StarterPackAnswered", LinkReminderKey = "LinkPanelLastSeenDate";

    /// <summary>The key of earlier versions, which stored one answer for all players of the device.</summary>
    private const string OldStarterPackKey = "HasBeenShownStartPack";

    private const int FirstRunWithStarterPack = 2;
    private const string DateFormat = "yyyy-MM-dd";

    private static bool _isRunCounted;

    static MainMenuPrompts() => Statics.OnReset(() => _isRunCounted = false);

    private static bool HasAnsweredStarterPack => LiteLocalStorageManager.GetBool(OldStarterPackKey) || LiteLocalStorageManager.GetProfileSpaceLocalData(StarterPackKey, false);

    protected override void OnCreated() => sequencer.OnDisplayRewardsFinished += OnRewardsSeen;

    protected override void OnDestroyed() => sequencer.OnDisplayRewardsFinished -= OnRewardsSeen;

    protected override void OnStarted()
    {
        if (!_isRunCounted)
            LiteLocalStorageManager.SaveInt(RunsKey, LiteLocalStorageManager.GetInt(RunsKey) + 1);
        _isRunCounted = true;
        prompts.WhenFree(OfferGift);
        prompts.WhenFree(OfferStarterPack);
    }

    /// <summary>Offers the gift for newcomers until the player has answered.</summary>
    private void OfferGift(Element menu)
    {
        ZarnPopup<PopupReferential> gift = popups.GetPreRegistrationGiftPopup();
        if (gift.IsEnabled)
            PreregistrationGiftPopup.TryOpen(shop, menu, answered: () => Forget(popups.StopShowingPopup(gift)));
    }

    private void OfferStarterPack(Element menu)
    {
        if (!shop.FirstRewards.IsIntroductionPackFTUEOfferApplicable || shop.FirstRewards.GetIntroductionPackFTUEOffer() is not { } pack
            || LiteLocalStorageManager.GetInt(RunsKey) < FirstRunWithStarterPack || HasAnsweredStarterPack)
            return;
        ShopOffers offers = new(pack);
        // Without the coins it would be no offer, so it waits for the next chance.
        if (!offers.IsAffordable(shop.Store.PlayerCurrencies.Value))
        {
            prompts.WhenFree(OfferStarterPack);
            return;
        }
        PackDetailsPanel offer = new(shop, offers) { LeadsToAnswer = false };
        // If something else has closed it, the player hasn't answered, and gets it again when the menu is next built.
        offer.Closed += () =>
        {
            if (!offer.HadToMakeWay)
                LiteLocalStorageManager.SaveProfileSpaceLocalData(StarterPackKey, true);
        };
        offer.Open(menu);
    }

    /// <summary>After new rewards is a good time to remind a guest, who could lose them with the device.</summary>
    private void OnRewardsSeen() => prompts.WhenFree(RemindToConnect);

    private void RemindToConnect(Element menu)
    {
        DateTime today = Time.UtcNow.Date;
        int days = config.Get<UiInteractionConfig>(EOnlineConfigFlag.UiInteractionConfig).LinkPanelDisplayFrequencyInDays;
        bool wasReminded = DateTime.TryParseExact(
            LiteLocalStorageManager.GetString(LinkReminderKey), DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime last);
        // Not before the first line-up, because newcomers are busy learning the game.
        if (steps.Value.LineupsRegistered == 0 || (wasReminded && today < last.AddDays(days)) || makeLinkPanel(Answered) is not { } panel)
            return;
        panel.Open(menu);

        void Answered() => LiteLocalStorageManager.SaveString(LinkReminderKey, today.ToString(DateFormat, CultureInfo.InvariantCulture));
    }
}
