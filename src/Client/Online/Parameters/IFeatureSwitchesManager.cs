namespace Zarn.Online.Parameters;

/// <summary>The remote switches. All are off until the league says otherwise.</summary>
public interface IFeatureSwitchesManager : IOnlineManager
{
    /// <summary>Raised after new values were taken over.</summary>
    event Action? OnFeatureSwitchUpdated;

    bool GetFeatureSwitch(FeatureSwitch featureSwitch);
}
