using Zarn.EventScreens;
using Zarn.Online.Tracking;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;
using Zarn.UI.Overlays;

namespace Zarn.Ftue;

/// <summary>Offers a guest to connect an account, and shows what that pays as long as it does.</summary>
internal sealed class LinkAccountPanel : GenericModalPopup
{
    /// <summary>What analytics calls it.</summary>
    private const string Page = "Link account or continue as guest";

    private readonly EventScreenServices _services;
    private readonly Func<Task<bool>> _connect;
    private readonly Action _answered;

    /// <param name="services">What it needs of the rest of the game.</param>
    /// <param name="connect">Leads the guest to an account. True when that is his own now; one that has a player already has had its thanks.</param>
    /// <param name="answered">Told when the player has decided, whatever that is.</param>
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

    /// <summary>Whoever turns away from the sign-in comes back to what is offered here.</summary>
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
