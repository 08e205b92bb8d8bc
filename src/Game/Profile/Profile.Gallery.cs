using Zarn.Core;
using Zarn.Gallery;
using Zarn.Profile.Settings;
using Zarn.UI.Tabs;
using Zarn.Versions;

namespace Zarn.Profile;

internal sealed class ProfilePictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("settings", static () => new SettingsMenuUI(Version)) { AlsoLight = true },
        new("settings-about", static () => new SettingsMenuUI(Version)) { Then = static (stage, page) => page.Find<SegmentedTabs>()!.Choose(1) },
    ];

    private static VersionManager Version => new(new VersionInfo { AppVersion = "1.4.2", AppVersionExtra = "beta", CodeVersion = 3117 }, OnlineServiceEnv.prod);
}
