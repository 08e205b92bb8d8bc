using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Platform;
using Zarn.Profile.Settings;
using Zarn.Results.Claims;
using Zarn.Results.Levels;
using Zarn.Versions;

namespace Zarn.Profile;

/// <summary>The player himself in the main menu: his picture, and what it leads to.</summary>
internal static class ProfileInMenu
{
    public static void Add(MainMenu menu, IRestart game, VersionManager version, BasicManagers basics, AccountsManagers accounts, PlatformManagers platform, ClaimServices claims)
    {
        Func<Page>? makeLevels = basics.Switches.GetFeatureSwitch(FeatureSwitch.ManagerXP)
            ? () => new ManagerLevelPage(claims.Levels, accounts.Profiles.Profile, claims.Events.FindPrizes)
            : null;
        menu.Header.Add(new OwnPicture(accounts.Profiles, new ProfileContextMenu(() => MakeSettings(version, platform), accounts.Accounts, game, makeLevels)));
    }

    /// <summary>The settings, for whoever leads there.</summary>
    public static Page MakeSettings(VersionManager version, PlatformManagers platform) =>
        new SettingsMenuUI(version, platform.Agreement.GetTrackingConsentResult() ?? new TrackingConsentResult(), platform.Agreement.UpdateSettings);
}
