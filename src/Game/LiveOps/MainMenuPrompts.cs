using System.Globalization;
using Zarn.Accounts;
using Zarn.Accounts.Login;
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
public sealed class MainMenuPrompts(Prompts prompts, AccountService accounts, ShopServices shop, OnlineConfigManager config, RewardSequencerManager sequencer, IPopupManager popups) : Behaviour
{
    private const string RunsKey = "MainMenuBootCount", StarterPackKey = "HasBeenShownStartPack", LinkReminderKey = "LinkPanelLastSeenDate";
    private const int RunOfStarterPack = 2;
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
            || LiteLocalStorageManager.GetInt(RunsKey) != RunOfStarterPack || LiteLocalStorageManager.GetBool(StarterPackKey))
            return;
        PackDetailsPanel offer = new(shop, new ShopOffers(pack));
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
        if (accounts.LinkingStatus == EAccountLinkStatus.Linked || (wasReminded && today < last.AddDays(days)))
            return;
        new GenericModalPopup(Texts.Account_KeepWhatYouWin, Texts.Account_KeepWhatYouWin_Description)
            .AddConfirmAction(Texts.Login_ConnectYourAccount, () =>
            {
                Answered();
                Forget(AccountLinking.Start(accounts, menu));
            })
            .AddCancelAction(Texts.Button_Later, Answered)
            .Open(menu);

        void Answered() => LiteLocalStorageManager.SaveString(LinkReminderKey, today.ToString(DateFormat, CultureInfo.InvariantCulture));
    }
}
