using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Online.Retries;

namespace Zarn.Online.Parameters;

/// <summary>The retry policies of all kinds of calls, from the league's parameters.</summary>
public sealed class RetryConfigManager(SpaceParametersManager parameters) : IOnlineManager
{
    // Replaced instead of changed, because requests read it on any thread.
    private volatile Dictionary<RetryConfig, RetryPolicy> _policies = [];

    public void Init() => parameters.OnSpaceParamUpdated += Refresh;

    public void Shutdown() => parameters.OnSpaceParamUpdated -= Refresh;

    /// <summary>The policy for a kind of call; the generic one if the league hasn't set any.</summary>
    public RetryPolicy GetRetryConfig(RetryConfig retryConfig)
    {
        Dictionary<RetryConfig, RetryPolicy> policies = _policies;
        return policies.GetValueOrDefault(retryConfig) ?? policies.GetValueOrDefault(RetryConfig.Generic) ?? RetryPolicy.Default;
    }

    private static RetryPolicy Read(string name, JsonElement value)
    {
        try
        {
            return value.Deserialize<RetryPolicy>(JsonHelper.Options) ?? RetryPolicy.Default;
        }
        catch (JsonException failure)
        {
            Logger.WarningLocal(LogCategory.Online, "The retry policy {0} is unreadable: {1}", name, failure.Message);
            return RetryPolicy.Default;
        }
    }

    private void Refresh()
    {
        if (parameters.GetSpaceParameters(SpaceParameterGroupName.Retries) is not { } group)
            return;
        Dictionary<RetryConfig, RetryPolicy> policies = new(_policies);
        foreach ((string name, JsonElement value) in group.Fields)
        {
            if (Enum.TryParse(name, ignoreCase: true, out RetryConfig known))
                policies[known] = Read(name, value);
        }
        _policies = policies;
    }
}
