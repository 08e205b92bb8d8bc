using Zarn.Engine;

namespace Zarn.Online.Parameters;

/// <summary>The remote switches. All are off until the league says otherwise.</summary>
public interface IFeatureSwitchesManager : IOnlineManager
{
    /// <summary>The switches that are on, for those who must hear when one changes.</summary>
    ILive<IReadOnlySet<FeatureSwitch>> On { get; }
}

/// <summary>How one asks for a switch.</summary>
public static class FeatureSwitches
{
    /// <summary>Whether it is on.</summary>
    public static bool GetFeatureSwitch(this IFeatureSwitchesManager switches, FeatureSwitch featureSwitch) => switches.On.Value.Contains(featureSwitch);
}
