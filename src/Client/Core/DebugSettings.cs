using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;

namespace Zarn.Core;

/// <summary>
/// Switches with which developers change how the running game treats rewards and adverts. They outlive the program, and only a developer
/// build has them: in any other each is what it is by default.
/// </summary>
public static class DebugSettings
{
    static DebugSettings()
    {
        MakeAnew();
        Statics.OnReset(MakeAnew);
    }

    /// <summary>Whether rewards are really taken, and not only shown.</summary>
    public static DebugSetting ActuallyClaimRewards { get; private set; }

    /// <summary>Whether all adverts are test adverts.</summary>
    public static DebugSetting EnableDebugAds { get; private set; }

    /// <summary>Nothing goes by it, and each start switches it off.</summary>
    public static DebugSetting SkipLogin { get; private set; }

    /// <summary>Whether adverts count as watched without being shown. The store gives nothing for that.</summary>
    public static DebugSetting SkipAds { get; private set; }

    /// <summary>Whether cards should say that nobody has approved their player's picture yet.</summary>
    public static DebugSetting ShowWatermarkOnCards { get; private set; }

    /// <summary>Whether rewards for adverts are really taken.</summary>
    public static DebugSetting ActuallyClaimAdRewards { get; private set; }

    /// <summary>Reads what earlier runs left.</summary>
    [Conditional("DEBUG")]
    public static void Init()
    {
        foreach (DebugSetting setting in (ReadOnlySpan<DebugSetting>)[ActuallyClaimRewards, EnableDebugAds, SkipLogin, SkipAds, ShowWatermarkOnCards, ActuallyClaimAdRewards])
            setting.Read();
        SkipLogin.Value = false;
    }

    [MemberNotNull(nameof(ActuallyClaimRewards), nameof(EnableDebugAds), nameof(SkipLogin), nameof(SkipAds), nameof(ShowWatermarkOnCards), nameof(ActuallyClaimAdRewards))]
    private static void MakeAnew()
    {
        ActuallyClaimRewards = new("ActuallyClaimRewards", "Determine wether we actually claim the rewards using the Online API or not", true);
        EnableDebugAds = new("EnableDebugAds", "Use debug Ads", false);
        SkipLogin = new("SkipLogin", "Skip Login", false);
        SkipAds = new("SkipAds", "Skip Ads", false);
        ShowWatermarkOnCards = new("ShowWatermarkOnCards", "Show watermark on cards with unapproved player images", true);
        ActuallyClaimAdRewards = new("ActuallyClaimAdRewards", "Determine wether we actually claim the rewards using the Online API / SSV or not", true);
    }
}
