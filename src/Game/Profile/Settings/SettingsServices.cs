using Zarn.Platform.Consent;
using Zarn.RemoteAssets;
using Zarn.Versions;

namespace Zarn.Profile.Settings;

/// <summary>What the settings need, and where the player has left them.</summary>
public sealed class SettingsServices
{
    public required VersionManager Version { get; init; }

    /// <summary>Knows what the player allows, and hears when that changes.</summary>
    public required UserAgreementManager Agreement { get; init; }

    /// <summary>Leads to the support desk.</summary>
    public required Action OpenFAQ { get; init; }

    /// <summary>Downloads all pictures and sounds.</summary>
    public required IDownloadAllAssets Assets { get; init; }

    public required PlayerAccount Account { get; init; }

    /// <summary>The page that was open last, on which they open again.</summary>
    internal SettingsSubMenu LastPage { get; set; }
}
