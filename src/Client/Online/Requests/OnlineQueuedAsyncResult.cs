using System.Diagnostics.CodeAnalysis;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>The result of a request to the services platform. A failure carries the platform's own error code.</summary>
public sealed class OnlineQueuedAsyncResult<T> where T : notnull
{
    internal OnlineQueuedAsyncResult(T result) => Result = result;

    internal OnlineQueuedAsyncResult(ErrorDetails error) => Error = error;

    /// <summary>Why it failed; null after a success.</summary>
    public ErrorDetails? Error { get; }

    /// <summary>The answer; never null after a success.</summary>
    public T? Result { get; }

    [MemberNotNullWhen(true, nameof(Result))]
    [MemberNotNullWhen(false, nameof(Error))]
    public bool IsSuccess => Error is null;

    [MemberNotNullWhen(false, nameof(Result))]
    [MemberNotNullWhen(true, nameof(Error))]
    public bool Failed => Error is not null;

    /// <summary>The same result, with a failure turned into a code of the feature that has asked.</summary>
    public OnlineAsyncResult<T> ToResult(FeatureCode feature, Enum step) =>
        IsSuccess ? Result : ServiceError.CreateVelServiceError(feature, step, Error.Code, isSilence: Error.IsSilence);
}
