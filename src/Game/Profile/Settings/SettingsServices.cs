using Zarn.Platform.Consent;
using Zarn.RemoteAssets;
using Zarn.Versions;

namespace Zarn.Profile.Settings;

/// <summary>What the settings need, and which of their pages was open last.</summary>
public sealed class SettingsServices
{
    public required VersionManager Version { get; init; }

    /// <summary>Knows what the player has agreed to, and saves changes.</summary>
    public required UserAgreementManager Agreement { get; init; }

    /// <summary>Opens the support page.</summary>
    public required Action OpenFAQ { get; init; }

    /// <summary>Downloads all pictures and sounds.</summary>
    public required IDownloadAllAssets Assets { get; init; }

    public required PlayerAccount Account { get; init; }

    /// <summary>The page that was open last, which opens first the next time.</summary>
    internal SettingsSubMenu LastPage { get; set; }
}
