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

/// <summary>What the main menu tells by itself: guests to connect an account now and then, and newcomers, once, of their gift and of the starter pack.</summary>
/// <param name="prompts">Says when the player may be disturbed.</param>
/// <param name="shop">What is offered.</param>
/// <param name="config">How often.</param>
/// <param name="sequencer">Tells when he has seen what he has gained.</param>
/// <param name="popups">Remembers whether he knows of his gift.</param>
/// <param name="events">Whether he is playing.</param>
/// <param name="steps">Whether he has played yet.</param>
/// <param name="makeLinkPanel">Offers to connect an account, and tells when that was answered; nothing for those who have one.</param>
public sealed class MainMenuPrompts(
    Prompts prompts, ShopServices shop, OnlineConfigManager config, RewardSequencerManager sequencer, IPopupManager popups, IEventManager events, ILive<FirstSteps> steps, Func<Action, GenericModalPopup?> makeLinkPanel) : Behaviour
{
    private const string RunsKey = "MainMenuBootCount", StarterPackKey = "HasBeenShownStartPack", LinkReminderKey = "LinkPanelLastSeenDate";
    private const int FirstRunWithStarterPack = 2;
    private const string DateFormat = "yyyy-MM-dd";

    private static bool _isRunCounted;

    static MainMenuPrompts() => Statics.OnReset(() => _isRunCounted = false);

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

    /// <summary>Whoever has answered isn't asked again.</summary>
    private void OfferGift(Element menu)
    {
        ZarnPopup<PopupReferential> gift = popups.GetPreRegistrationGiftPopup();
        if (gift.IsEnabled)
            PreregistrationGiftPopup.TryOpen(shop, menu, answered: () => Forget(popups.StopShowingPopup(gift)));
    }

    private void OfferStarterPack(Element menu)
    {
        if (!shop.FirstRewards.IsIntroductionPackFTUEOfferApplicable || shop.FirstRewards.GetIntroductionPackFTUEOffer() is not { } pack
            || LiteLocalStorageManager.GetInt(RunsKey) < FirstRunWithStarterPack || LiteLocalStorageManager.GetBool(StarterPackKey))
            return;
        // Who comes back in the middle of his game wants to see that.
        if (events.GetRegisteredLiveEvents().Count > 0)
        {
            prompts.WhenFree(OfferStarterPack);
            return;
        }
        PackDetailsPanel offer = new(shop, new ShopOffers(pack)) { LeadsToAnswer = false };
        // One that went with the menu was perhaps never seen.
        offer.Closed += () => LiteLocalStorageManager.SaveBool(StarterPackKey, menu.ActiveInTree);
        offer.Open(menu);
    }

    /// <summary>Who has just won something has a reason to keep it.</summary>
    private void OnRewardsSeen() => prompts.WhenFree(RemindToConnect);

    private void RemindToConnect(Element menu)
    {
        DateTime today = Time.UtcNow.Date;
        int days = config.Get<UiInteractionConfig>(EOnlineConfigFlag.UiInteractionConfig).LinkPanelDisplayFrequencyInDays;
        bool wasReminded = DateTime.TryParseExact(
            LiteLocalStorageManager.GetString(LinkReminderKey), DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime last);
        // Who hasn't sent anybody onto the field yet has other things in mind.
        if (steps.Value.LineupsRegistered == 0 || (wasReminded && today < last.AddDays(days)) || makeLinkPanel(Answered) is not { } panel)
            return;
        panel.Open(menu);

        void Answered() => LiteLocalStorageManager.SaveString(LinkReminderKey, today.ToString(DateFormat, CultureInfo.InvariantCulture));
    }
}
