using Zarn.Gallery;
using Zarn.Platform;
using Zarn.Profile.Settings;
using Zarn.UI.Tabs;
using Zarn.Versions;

namespace Zarn.Profile;

internal sealed class ProfilePictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("settings", MakeSettings) { AlsoLight = true },
        new("profile-legal", MakeSettings) { Then = static (stage, page) => page.Find<SegmentedTabs>()!.Choose(1) },
        new("settings-about", MakeSettings) { Then = static (stage, page) => page.Find<SegmentedTabs>()!.Choose(2) },
    ];

    private static SettingsMenuUI MakeSettings() => new(
        new VersionManager(new VersionInfo { AppVersion = "1.4.2", AppVersionExtra = "beta", CodeVersion = 3117 }, OnlineServiceEnv.prod),
        new TrackingConsentResult(AnalyticsConsent: true), static _ => { });
}
