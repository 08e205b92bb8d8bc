using Zarn.Core;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Retries;

namespace Zarn.Online;

/// <summary>What the facade should know about a kind of call: whose it is, how patient it is and whether its answer is kept.</summary>
/// <param name="Feature">Whose call it is.</param>
/// <param name="Step">What it does, a member of the feature's own enumeration; both stand in the code of a failure.</param>
/// <param name="Category">Where a failure is logged.</param>
public sealed record OnlineCall(FeatureCode Feature, Enum Step, LogCategory Category)
{
    public RetryConfig Retry { get; init; } = RetryConfig.Generic;

    /// <summary>Limits this very call, where the usual patience of its kind doesn't fit.</summary>
    public TimeoutPolicy? Timeout { get; init; }

    /// <summary>Where the answer is kept; absent when the league is asked each time.</summary>
    public OnlineCache? Cache { get; init; }

    /// <summary>
    /// A name for the call, such as "registerlineup_" and the event's id. Equal reads of one name share an answer, writes of one name
    /// wait for each other.
    /// </summary>
    public string? Key { get; init; }

    /// <summary>Refusals to which the caller has an answer, by the league's own numbers. They come back like any other but are reported to nobody.</summary>
    public IReadOnlyCollection<int> Expected { get; init; } = [];

    /// <summary>How serious a failure is.</summary>
    public LogLevel FailureLevel { get; init; } = LogLevel.Error;
}
