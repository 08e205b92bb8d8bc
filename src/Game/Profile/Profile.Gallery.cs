using Zarn.Core;
using Zarn.Engine;
using Zarn.Gallery;
using Zarn.Localisation;
using Zarn.UI.Overlays;
using Zarn.Versions;

namespace Zarn.Profile;

internal sealed class ProfilePictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("about", () => new Element())
        {
            AlsoLight = true,
            Then = static (_, _) =>
            {
                VersionInfo info = new() { AppVersion = "1.4.2", AppVersionExtra = "beta", CodeVersion = 3117 };
                new Sheet(Texts.Settings_About, new AboutUI(new VersionManager(info, OnlineServiceEnv.prod))).Open();
            },
        },
    ];
}
