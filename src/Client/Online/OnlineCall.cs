using Zarn.Core;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Retries;

namespace Zarn.Online;

/// <summary>Describes a kind of call: its feature, its patience, and whether its answer is cached.</summary>
/// <param name="Feature">The feature that makes the call.</param>
/// <param name="Step">The step, from the feature's own enumeration. Feature and step are part of the code of a failure.</param>
/// <param name="Category">The log category for failures.</param>
public sealed record OnlineCall(FeatureCode Feature, Enum Step, LogCategory Category)
{
    public RetryConfig Retry { get; init; } = RetryConfig.Generic;

    /// <summary>Time limits for this call; null for those of its <see cref="Retry"/> policy.</summary>
    public TimeoutPolicy? Timeout { get; init; }

    /// <summary>Where the answer is cached; null when the league is asked each time.</summary>
    public OnlineCache? Cache { get; init; }

    /// <summary>
    /// A name for the call, such as "registerlineup_" and the event's id. Reads with the same name that run at the same time share an
    /// answer; writes with the same name run one after another.
    /// </summary>
    public string? Key { get; init; }

    /// <summary>The league's error codes that the caller handles himself. Such failures are returned but not reported.</summary>
    public IReadOnlyCollection<int> Expected { get; init; } = [];

    /// <summary>The log level for failures.</summary>
    public LogLevel FailureLevel { get; init; } = LogLevel.Error;
}
