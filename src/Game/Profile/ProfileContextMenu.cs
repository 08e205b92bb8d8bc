using Material.Icons;
using Zarn.Accounts;
using Zarn.Engine;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.Startup;
using Zarn.UI.Overlays;

namespace Zarn.Profile;

/// <summary>What the player's picture in the header leads to. So far that is the version and the way out.</summary>
public static class ProfileContextMenu
{
    /// <summary>Opens it below what was pressed.</summary>
    public static void Open(Element beside) => new FloatingMenu()
        .AddAction(Texts.Settings_About, static () => new Sheet(Texts.Settings_About, new AboutUI(SystemUniverse.Instance.VersionManager)).Open(), MaterialIconKind.InformationOutline)
        .AddAction(Texts.Account_Disconnect, static () => AskBeforeLeaving().Open(), MaterialIconKind.Logout)
        .Open(beside);

    private static GenericModalPopup AskBeforeLeaving()
    {
        bool isGuest = OnlineSDK.Instance.Get<IAccountService>().LinkingStatus == EAccountLinkStatus.NotLinked;
        TextData description = isGuest ? Texts.Disconnect_Popup_Guest_Description : Texts.Disconnect_Popup_Description;
        return new GenericModalPopup(Texts.Disconnect_Popup_Titre, description, Texts.Disconnect_Popup_Action) { IsAlert = true }
            .AddConfirmAction(Texts.Disconnect_Popup_Confirm, static () => GameManager.Instance?.RequestLogout())
            .AddCancelAction(Texts.Popup_Cancel);
    }
}
