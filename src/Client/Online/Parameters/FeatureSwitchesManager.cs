using System.Text.Json;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>
/// Reads the feature switches, before sign-in from the application's parameters and afterwards from those of the space. A switch that a
/// group doesn't name stays as it is.
/// </summary>
public sealed class FeatureSwitchesManager(OnlineSDK online, SpaceParametersManager parameters) : IFeatureSwitchesManager
{
    private readonly Live<IReadOnlySet<FeatureSwitch>> _on = new(new HashSet<FeatureSwitch>());

    public ILive<IReadOnlySet<FeatureSwitch>> On => _on;

    public void Init() => parameters.OnSpaceParamUpdated += OnSpaceParamUpdated;

    public void Shutdown() => parameters.OnSpaceParamUpdated -= OnSpaceParamUpdated;

    /// <summary>
    /// Sets the switches that a group names. A missing group counts as finished too, so that the main menu doesn't wait for it.
    /// </summary>
    public void UpdateFeatureSwitches(ParametersGroupInfo? group)
    {
        HashSet<FeatureSwitch> on = [.. _on.Value];
        foreach ((string name, JsonElement value) in group?.Fields ?? [])
        {
            if (!Enum.TryParse(name, ignoreCase: true, out FeatureSwitch known) || value.ValueKind is not (JsonValueKind.True or JsonValueKind.False))
                Logger.DebugLocal(LogCategory.Online, "Could not parse FeatureSwitch with key {0}", name);
            else if (value.GetBoolean())
                on.Add(known);
            else
                on.Remove(known);
        }
        _on.Value = on;
        online.SetConfigFlag(OnlineRequiredConfig.FeatureSwitches);
        if (group is null)
            Logger.WarningAll(LogCategory.Online, "The league has sent no feature switches");
    }

    private void OnSpaceParamUpdated()
    {
        ParametersGroupInfo? group = parameters.GetSpaceParameters(SpaceParameterGroupName.FeatureSwitches);
        // Before sign-in, the space's parameters don't contain the switches.
        if (group is not null || online.State >= EOnlineSDKState.Logined)
            UpdateFeatureSwitches(group);
    }
}
