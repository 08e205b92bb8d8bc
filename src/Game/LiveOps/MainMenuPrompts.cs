using System.Globalization;
using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Shop;
using Zarn.Shop.Details;
using Zarn.Storage;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.LiveOps;

/// <summary>What the main menu tells by itself: guests to connect an account now and then, and newcomers, once, of their gift and of the starter pack.</summary>
public sealed class MainMenuPrompts(AccountService accounts, ShopServices shop, OnlineConfigManager config, RewardSequencerManager sequencer) : Behaviour
{
    private const string RunsKey = "MainMenuBootCount", StarterPackKey = "HasBeenShownStartPack", LinkReminderKey = "LinkPanelLastSeenDate";
    private const int RunOfStarterPack = 2;
    private const string DateFormat = "yyyy-MM-dd";

    /// <summary>Nobody is asked before they have seen the menu.</summary>
    private static readonly TimeSpan _firstLook = TimeSpan.FromSeconds(1);

    private static bool _isRunCounted;

    private bool _hasWon;

    static MainMenuPrompts() => Statics.OnReset(() => _isRunCounted = false);

    protected override void OnCreated() => sequencer.OnDisplayRewardsFinished += OnRewardsSeen;

    protected override void OnDestroyed() => sequencer.OnDisplayRewardsFinished -= OnRewardsSeen;

    protected override void OnEnabled()
    {
        if (_hasWon)
            OnRewardsSeen();
    }

    protected override void OnStarted()
    {
        if (!_isRunCounted)
            LiteLocalStorageManager.SaveInt(RunsKey, LiteLocalStorageManager.GetInt(RunsKey) + 1);
        _isRunCounted = true;
        After(_firstLook, () =>
        {
            if (!PreregistrationGiftPopup.TryOpen(shop, Owner))
                OfferStarterPack();
        });
    }

    private void OfferStarterPack()
    {
        if (!shop.FirstRewards.IsIntroductionPackFTUEOfferApplicable || shop.FirstRewards.GetIntroductionPackFTUEOffer() is not { } pack
            || LiteLocalStorageManager.GetInt(RunsKey) != RunOfStarterPack || LiteLocalStorageManager.GetBool(StarterPackKey))
            return;
        PackDetailsPanel offer = new(shop, new ShopOffers(pack));
        // One that went with the menu was perhaps never seen.
        offer.Closed += () => LiteLocalStorageManager.SaveBool(StarterPackKey, Owner.ActiveInTree);
        offer.Open(Owner);
    }

    /// <summary>Who has just won something has a reason to keep it. On a page that may have been; then it is said back in the menu.</summary>
    private void OnRewardsSeen()
    {
        _hasWon = !Owner.ActiveInTree;
        if (!_hasWon)
            RemindToConnect();
    }

    private void RemindToConnect()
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
                Forget(AccountLinking.Start(accounts, Owner));
            })
            .AddCancelAction(Texts.Button_Later, Answered)
            .Open(Owner);

        void Answered() => LiteLocalStorageManager.SaveString(LinkReminderKey, today.ToString(DateFormat, CultureInfo.InvariantCulture));
    }
}
