using System.Diagnostics.CodeAnalysis;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>How a request to the services platform went. Its failures carry the platform's own numbers.</summary>
public sealed class OnlineQueuedAsyncResult<T> where T : notnull
{
    internal OnlineQueuedAsyncResult(T result) => Result = result;

    internal OnlineQueuedAsyncResult(ErrorDetails error) => Error = error;

    /// <summary>Why it failed; absent on success.</summary>
    public ErrorDetails? Error { get; }

    /// <summary>What came back; always there on success.</summary>
    public T? Result { get; }

    [MemberNotNullWhen(true, nameof(Result))]
    [MemberNotNullWhen(false, nameof(Error))]
    public bool IsSuccess => Error is null;

    [MemberNotNullWhen(false, nameof(Result))]
    [MemberNotNullWhen(true, nameof(Error))]
    public bool Failed => Error is not null;

    /// <summary>The same outcome with the code of the feature that asked.</summary>
    public OnlineAsyncResult<T> ToResult(FeatureCode feature, Enum step) =>
        IsSuccess ? Result : ServiceError.CreateVelServiceError(feature, step, Error.Code, isSilence: Error.IsSilence);
}
