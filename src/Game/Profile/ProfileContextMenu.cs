using Material.Icons;
using Zarn.Accounts;
using Zarn.Ftue;
using Zarn.UI.Overlays;

namespace Zarn.Profile;

/// <summary>What the player's picture in the header leads to. So far that are the level, the training camp, the settings and the way out.</summary>
/// <param name="makeSettings">Makes the page with the settings.</param>
/// <param name="accounts">Whether the player is a guest.</param>
/// <param name="game">Signs the player out.</param>
/// <param name="makeLevels">Makes the page with the levels; absent while there are none.</param>
public sealed class ProfileContextMenu(Func<Page> makeSettings, AccountService accounts, IRestart game, Func<Page>? makeLevels)
{
    /// <summary>Opens it below what was pressed.</summary>
    public void Open(Element beside)
    {
        FloatingMenu menu = new();
        if (makeLevels is not null)
            menu.AddAction(Texts.Level_Title, () => Pages.Open(makeLevels()), MaterialIconKind.ChevronDoubleUp);
        if (Drill.All.Count > 0)
            menu.AddAction(Texts.Profile_TrainingCamp, FtueManager.StartFreeModeTrainingCamp, MaterialIconKind.Whistle);
        menu.AddAction(Texts.Profile_Settings, () => Pages.Open(makeSettings()), MaterialIconKind.Cog)
            .AddAction(Texts.Account_Disconnect, () => AskBeforeLeaving().Open(), MaterialIconKind.Logout)
            .Open(beside);
    }

    private GenericModalPopup AskBeforeLeaving()
    {
        bool isGuest = accounts.LinkingStatus == EAccountLinkStatus.NotLinked;
        TextData description = isGuest ? Texts.Disconnect_Popup_Guest_Description : Texts.Disconnect_Popup_Description;
        return new GenericModalPopup(Texts.Disconnect_Popup_Titre, description) { IsAlert = true }
            .AddConfirmAction(Texts.Disconnect_Popup_Confirm, game.RequestLogout)
            .AddCancelAction(Texts.Popup_Cancel);
    }
}
