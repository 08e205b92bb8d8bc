using Zarn.Engine;

namespace Zarn.Online.Parameters;

/// <summary>The feature switches. All are off until the league says otherwise.</summary>
public interface IFeatureSwitchesManager : IOnlineManager
{
    /// <summary>The switches that are on. Can be followed for changes.</summary>
    ILive<IReadOnlySet<FeatureSwitch>> On { get; }
}

/// <summary>Reads single switches.</summary>
public static class FeatureSwitches
{
    /// <summary>Whether a feature is switched on.</summary>
    public static bool GetFeatureSwitch(this IFeatureSwitchesManager switches, FeatureSwitch featureSwitch) => switches.On.Value.Contains(featureSwitch);
}
