using System.Text.Json;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>Takes the switches from the application's parameters before sign-in and from the space's afterwards, key by key.</summary>
public sealed class FeatureSwitchesManager(OnlineSDK online, SpaceParametersManager parameters) : IFeatureSwitchesManager
{
    private readonly Live<IReadOnlySet<FeatureSwitch>> _on = new(new HashSet<FeatureSwitch>());

    public ILive<IReadOnlySet<FeatureSwitch>> On => _on;

    public void Init() => parameters.OnSpaceParamUpdated += OnSpaceParamUpdated;

    public void Shutdown() => parameters.OnSpaceParamUpdated -= OnSpaceParamUpdated;

    /// <summary>Takes over the switches that a group names; a missing group counts as settled too, so that nobody waits for it.</summary>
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
        // Before sign-in the space's groups come without the switches.
        if (group is not null || online.State >= EOnlineSDKState.Logined)
            UpdateFeatureSwitches(group);
    }
}
