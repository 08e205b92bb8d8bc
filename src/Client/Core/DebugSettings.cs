using System.Diagnostics;

namespace Zarn.Core;

/// <summary>
/// Switches with which developers change how the running game treats rewards and adverts. They outlive the program, and only a developer
/// build has them: in any other each is what it is by default.
/// </summary>
public static class DebugSettings
{
    private static readonly List<DebugSetting> _all = [];

    static DebugSettings() => Statics.OnReset(static () => _all.ForEach(static setting => setting.Reset()));

    /// <summary>Whether rewards are really taken, and not only shown.</summary>
    public static DebugSetting ActuallyClaimRewards { get; } = Make("ActuallyClaimRewards", "Determine wether we actually claim the rewards using the Online API or not", true);

    /// <summary>Whether all adverts are test adverts.</summary>
    public static DebugSetting EnableDebugAds { get; } = Make("EnableDebugAds", "Use debug Ads", false);

    /// <summary>Nothing goes by it, and each start switches it off.</summary>
    public static DebugSetting SkipLogin { get; } = Make("SkipLogin", "Skip Login", false);

    /// <summary>Whether adverts count as watched without being shown. The store gives nothing for that.</summary>
    public static DebugSetting SkipAds { get; } = Make("SkipAds", "Skip Ads", false);

    /// <summary>Whether cards should say that nobody has approved their player's picture yet.</summary>
    public static DebugSetting ShowWatermarkOnCards { get; } = Make("ShowWatermarkOnCards", "Show watermark on cards with unapproved player images", true);

    /// <summary>Whether rewards for adverts are really taken.</summary>
    public static DebugSetting ActuallyClaimAdRewards { get; } = Make("ActuallyClaimAdRewards", "Determine wether we actually claim the rewards using the Online API / SSV or not", true);

    /// <summary>Reads what earlier runs left.</summary>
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
