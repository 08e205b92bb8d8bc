using Zarn.Accounts;
using Zarn.Ftue;
using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.Platform;
using Zarn.Profile.Settings;
using Zarn.Results;
using Zarn.Results.Claims;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Versions;

namespace Zarn.Profile;

/// <summary>The player himself in the main menu: his picture, and what it leads to.</summary>
internal static class ProfileInMenu
{
    public static void Add(
        MainMenu menu, OnlineSDK online, IRestart game, VersionManager version, BasicManagers basics, AccountsManagers accounts, SportsDataManagers sports, ResultsManagers results,
        PlatformManagers platform, ClaimServices claims, IWays ways)
    {
        SettingsServices settings = new()
        {
            Version = version,
            GetAllowed = () => platform.Agreement.GetTrackingConsentResult() ?? new TrackingConsentResult(),
            Allow = platform.Agreement.UpdateSettings,
            Account = PlayerAccount.Of(online, accounts, game),
        };
        ProfileServices profile = new()
        {
            Player = accounts.Profiles.Profile,
            Save = (name, avatar) => accounts.Profiles.UpdateProfile(name, avatar is null ? null : new PersonaObject { Avatar = avatar }),
            Levels = results.Levels,
            FindPrizes = claims.Events.FindPrizes,
            RequestStats = sports.Statistics.RequestStats,
            RequestRanking = results.Season.GetCurrentPlayerRanking,
            Switches = basics.Switches,
            Ways = ways,
            MakeSettings = () => new SettingsMenuUI(settings),
            StartTrainingCamp = FtueManager.StartFreeModeTrainingCamp,
            OpenSupport = platform.Support.OpenFAQ,
        };
        menu.Header.Add(new OwnPicture(accounts.Profiles, new ProfileContextMenu(profile)));
    }
}
