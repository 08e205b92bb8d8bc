using Zarn.Engine;

namespace Zarn.Online.Parameters;

/// <summary>The remote switches. All are off until the league says otherwise.</summary>
public interface IFeatureSwitchesManager : IOnlineManager
{
    /// <summary>The switches that are on, for those who must hear when one changes.</summary>
    ILive<IReadOnlySet<FeatureSwitch>> On { get; }

    bool GetFeatureSwitch(FeatureSwitch featureSwitch) => On.Value.Contains(featureSwitch);
}
