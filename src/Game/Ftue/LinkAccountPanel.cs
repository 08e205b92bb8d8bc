using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.EventScreens;
using Zarn.Online;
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

    private readonly AccountService _accounts;
    private readonly EventScreenServices _services;
    private readonly Element _owner;

    /// <param name="accounts">Where accounts are connected.</param>
    /// <param name="services">What it needs of the rest of the game.</param>
    /// <param name="owner">The screen that it lies over.</param>
    /// <param name="answered">Told when the player has decided, whatever that is.</param>
    public LinkAccountPanel(AccountService accounts, EventScreenServices services, Element owner, Action answered) : base(Texts.Account_KeepWhatYouWin, Texts.Account_KeepWhatYouWin_Description)
    {
        (_accounts, _services, _owner) = (accounts, services, owner);
        if (Thanks is { } thanks)
            Content = PrizeRewards.Show(services.PrizesOf(thanks));
        AddConfirmAction(Texts.Login_ConnectYourAccount, () =>
        {
            answered();
            Forget(Connect());
        });
        AddCancelAction(Texts.Button_Later, () =>
        {
            answered();
            TrackingEvents.SendOptionClick(Page, "Main Menu", "Continue as guest");
        });
    }

    private StoreOffer? Thanks => _services.FirstRewards.IsConnectionIncentiveFTUEOfferApplicable ? _services.FirstRewards.GetConnectionIncentiveFTUEOffer() : null;

    private async Task Connect()
    {
        TrackingEvents.SendOptionClick(Page, "Velmora Connexion", "Velmora Connect");
        Guid player = OnlineSDK.Instance.ProfileId;
        // An account that has a player of its own has had its thanks, and the game starts anew for him.
        if (await AccountLinking.Start(_accounts, _owner) && OnlineSDK.Instance.ProfileId == player && Thanks is { } thanks)
            await PrimaryStoreUiHelper.Tell(await _services.FirstRewards.ClaimFTUEReward(thanks));
    }
}
