using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Platform;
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
        menu.Header.Add(new OwnPicture(accounts.Profiles, new ProfileContextMenu(version, platform.Agreement, accounts.Accounts, game, makeLevels)));
    }
}
