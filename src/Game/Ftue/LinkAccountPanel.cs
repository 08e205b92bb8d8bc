using Zarn.EventScreens;
using Zarn.Online.Tracking;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Ftue;

/// <summary>Offers a guest to connect an account, and shows the reward for it while that can still be had.</summary>
internal sealed class LinkAccountPanel : GenericModalPopup
{
    /// <summary>The name of this popup in analytics.</summary>
    private const string Page = "Link account or continue as guest";

    private readonly EventScreenServices _services;
    private readonly Func<Task<bool>> _connect;
    private readonly Action _answered;

    /// <param name="services">What it needs of the rest of the game.</param>
    /// <param name="connect">Signs the guest in to an account. True if the guest now owns it; an account that had a player already brings no reward.</param>
    /// <param name="answered">Called when the player has connected or declined.</param>
    public LinkAccountPanel(EventScreenServices services, Func<Task<bool>> connect, Action answered) : base(Texts.Account_KeepWhatYouWin, Texts.Account_KeepWhatYouWin_Description)
    {
        (_services, _connect, _answered) = (services, connect, answered);
        if (Thanks is { } thanks)
            Content = PrizeRewards.Show(services.PrizesOf(thanks));
        AddConfirmAction(Texts.Login_ConnectYourAccount, () => Forget(Connect()), closeAutomatically: false);
        AddCancelAction(Texts.Button_Later, () =>
        {
            answered();
            TrackingEvents.SendOptionClick(Page, "Main Menu", "Continue as guest");
        });
    }

    private StoreOffer? Thanks => _services.FirstRewards.IsConnectionIncentiveFTUEOfferApplicable ? _services.FirstRewards.GetConnectionIncentiveFTUEOffer() : null;

    /// <summary>Connects an account. If the player cancels the sign-in, this popup stays open.</summary>
    private async Task Connect()
    {
        TrackingEvents.SendOptionClick(Page, "Velmora Connexion", "Velmora Connect");
        if (!await _connect())
            return;
        Close();
        _answered();
        if (Thanks is { } thanks)
            await PrimaryStoreUiHelper.Tell(await _services.FirstRewards.ClaimFTUEReward(thanks));
    }
}
