using System.Diagnostics;

namespace Zarn.Core;

/// <summary>
/// Switches with which developers change how the running game handles rewards and adverts. They are saved, and exist only in developer
/// builds; in other builds they always have their defaults.
/// </summary>
public static class DebugSettings
{
    private static readonly List<DebugSetting> _all = [];

    static DebugSettings() => Statics.OnReset(static () => _all.ForEach(static setting => setting.Reset()));

    /// <summary>Whether rewards are really claimed, and not only shown.</summary>
    public static DebugSetting ActuallyClaimRewards { get; } = Make("ActuallyClaimRewards", "Determine wether we actually claim the rewards using the Online API or not", true);

    /// <summary>Whether all adverts are test adverts.</summary>
    public static DebugSetting EnableDebugAds { get; } = Make("EnableDebugAds", "Use debug Ads", false);

    /// <summary>Has no effect, and is off after each start.</summary>
    public static DebugSetting SkipLogin { get; } = Make("SkipLogin", "Skip Login", false);

    /// <summary>Whether adverts count as watched without being shown. The store gives no rewards for them.</summary>
    public static DebugSetting SkipAds { get; } = Make("SkipAds", "Skip Ads", false);

    /// <summary>Whether cards show that their athlete's picture hasn't been approved yet.</summary>
    public static DebugSetting ShowWatermarkOnCards { get; } = Make("ShowWatermarkOnCards", "Show watermark on cards with unapproved player images", true);

    /// <summary>Whether rewards for adverts are really claimed.</summary>
    public static DebugSetting ActuallyClaimAdRewards { get; } = Make("ActuallyClaimAdRewards", "Determine wether we actually claim the rewards using the Online API / SSV or not", true);

    /// <summary>Reads the values from earlier runs.</summary>
    [Conditional("DEBUG")]
    public static void Init()
    {
        _all.ForEach(static setting => setting.Read());
        SkipLogin.Value = false;
    }

    private static DebugSetting Make(string name, string description, bool defaultValue)
    {
        DebugSetting setting = new(name, description, defaultValue);
        _all.Add(setting);
        return setting;
    }
}
