using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online;
using Zarn.Online.Sdk;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The player and his session.</summary>
internal sealed class ImGuiOnlineInfos : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "OnlineInfos";

    protected override void ShowDebugUI()
    {
        AccountService accounts = World.Accounts.Accounts;
        OnlineSDK online = OnlineSDK.Instance;
        if (online.Services is not { HasValidSession: true, Session: { } session })
        {
            Gui.Text("Invalid session");
            return;
        }
        if (Gui.Button("Logout"))
            Game?.RequestLogout();
        ShowCopyButtons(session, online.Urls.SpaceId);
        Gui.Text($"Name On Platform: {World.Accounts.Profiles.Profile.Value?.Name}");
        Gui.Text($"Link Status: {accounts.LinkingStatus}");
        if (accounts.LinkingStatus == EAccountLinkStatus.NotLinked && Gui.Button("Link"))
            Background.Observe(AccountLinking.Start(accounts, Stage.Current.Root));
        Gui.Text($"Ticket Expiration: {session.TicketExpiresAt}");
        Gui.Text($"User ID: {session.UserId}");
        Gui.Text($"Profile ID: {session.ProfileId}");
        Gui.Text($"Session ID: {session.SessionId}");
        Gui.Text($"Space ID: {online.Urls.SpaceId}");
        Gui.Text($"Stage: {OnlineBuildSettings.Stage}");
        Gui.Text($"Tessal Stage: {online.Urls.Stage}");
        Gui.Text($"Online Service Environment: {session.Environment}");
        if (Gui.Header("Mobile User infos:") && accounts.MobileUser is { } user)
            DisplayMobileUser(user);
    }

    /// <summary>Tickets are only copied to the clipboard and never logged, because they give access to the player's data.</summary>
    private static void ShowCopyButtons(Session session, Guid spaceId)
    {
        ShowCopyButton("Profile ID", $"{session.ProfileId}");
        ShowCopyButton("User ID", $"{session.UserId}");
        ShowCopyButton("Session ID", $"{session.SessionId}");
        ShowCopyButton("Space ID", $"{spaceId}");
        // The game doesn't keep this ticket.
        using (Gui.Disabled())
            ShowCopyButton("Rememberme Ticket", "");
        ShowCopyButton("Ticket", session.Ticket);
    }

    private static void ShowCopyButton(string name, string value)
    {
        if (Gui.Button($"Copy {name} to Clipboard"))
            Gui.Copy(value);
    }

    private static void DisplayMobileUser(MobileUserInfo user)
    {
        Gui.Text($"Mobile User Id: {user.MobileUserId}");
        Gui.Text($"Name: {user.Name}");
        Gui.Text($"League: {user.League}");
        Gui.Text($"ProfileId: {user.RoamingProfileId}");
        Gui.Text($"Is New: {user.IsNew}");
        Gui.Text($"Is Guest: {user.IsGuest}");
        Gui.Text($"Last Used: {user.LastUsedAt:O}");
    }
}
