using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online;

// Sends the game's requests. Failures are returned, never thrown, and answers are parsed outside the frames.
public sealed partial class OnlineSDK
{
    // Kept after a shutdown, so that late requests still get a proper failure.
    private BasicManagers? _basics;

    private BasicManagers Basics => _basics ?? throw NotThere(nameof(Basics));

    private RequestManager Requests => Basics.Requests;

    /// <summary>Raised on the main thread for each failure that is reported.</summary>
    public event Action<Code>? OnServiceError;

    /// <summary>Sends a request and parses the answer. A failure is reported, and returned with a code of the call's feature and step.</summary>
    public async Task<OnlineAsyncResult<T>> Send<T>(ZarnHttpRequest request, OnlineCall call, CancellationToken cancellationToken = default) where T : notnull
    {
        if (!request.HasAddress)
            return Fail(request, ServiceError.CreateZarnError(call.Feature, call.Step, (int)PlatformZarnCode.UrlInvalid), call, "no address", cancellationToken);
        RetryPolicy policy = _basics?.Retries.GetRetryConfig(call.Retry) ?? RetryPolicy.Default;
        OnlineAsyncResult<ZarnHttpResponse> answer = await RegisterCustomAsyncRequest(
            request, call.Cache, call.Key, policy with { Timeout = call.Timeout ?? policy.Timeout }, cancellationToken).ConfigureAwait(false);
        if (answer.Failed)
            return Fail(request, CodeOf(answer, call), call, answer.Result?.ToString() ?? "no answer", cancellationToken);
        if (answer.Result.TryRead(out T? result, out string? problem))
            return result;
        if (call.Cache is not null)
            _basics?.Cache.RevokeCache(call.Cache);
        Code unreadable = ServiceError.CreateZarnError(call.Feature, call.Step, (int)PlatformZarnCode.FailedDeserialization, isSilence: true);
        return Fail(request, unreadable, call, problem, cancellationToken);
    }

    /// <summary>
    /// Sends a request to the services platform. A failure is reported, and returned with a code of the call's feature and step.
    /// </summary>
    public async Task<OnlineAsyncResult<T>> Send<T>(ServicesRequest<T> request, OnlineCall call, CancellationToken cancellationToken = default) where T : notnull
    {
        OnlineQueuedAsyncResult<T> answer =
            await RegisterAsyncRequest(request, call.Cache, call.Key, call.Timeout, cancellationToken).ConfigureAwait(false);
        return answer.IsSuccess
            ? answer.Result
            : Fail(request, answer.ToResult(call.Feature, call.Step).Error!, call, answer.Error.Description, cancellationToken);
    }

    /// <summary>
    /// Sends a request and returns the answer unparsed. For callers who handle refusals themselves. See <see cref="RequestManager"/>.
    /// </summary>
    public Task<OnlineAsyncResult<ZarnHttpResponse>> RegisterCustomAsyncRequest(
        ZarnHttpRequest request, OnlineCache? cache = null, string? key = null, RetryPolicy? retryPolicy = null, CancellationToken cancellationToken = default) =>
        Requests.RegisterCustomRequestAsync(request with { Speaker = _services }, cache, key, retryPolicy ?? RetryPolicy.Default, cancellationToken);

    /// <summary>The same for a request to the services platform.</summary>
    public Task<OnlineQueuedAsyncResult<T>> RegisterAsyncRequest<T>(
        ServicesRequest<T> request, OnlineCache? cache = null, string? key = null, TimeoutPolicy? timeoutPolicy = null, CancellationToken cancellationToken = default)
        where T : notnull =>
        Requests.RegisterRequestAsync(request, cache, key, RetryPolicy.Default with { Timeout = timeoutPolicy ?? new TimeoutPolicy() }, cancellationToken);

    /// <summary>Logs a failure and raises <see cref="OnServiceError"/>. Thread-safe.</summary>
    public void ReportError(Code errorCode, LogCategory category, LogLevel level, string? details = null)
    {
        LogLevel shown = level is LogLevel.Critical or LogLevel.Warning ? level : LogLevel.Error;
        Logger.LogAll(shown, category, $"{ServiceError.LogMark} {{0}}{{1}}", errorCode, details is null ? null : $": {details}");
        Announce(errorCode);
    }

    private void Announce(Code errorCode) => MainThread.Post(() => Guard.Raise(OnServiceError, errorCode));

    private static Code CodeOf(OnlineAsyncResult<ZarnHttpResponse> answer, OnlineCall call)
    {
        if (answer.Result is not { } refusal)
            return answer.Error!;
        ErrorBody error = refusal.GetError();
        bool isSilence = answer.Error!.IsSilence;
        return error.IsFromGateway
            ? ServiceError.CreateVelServiceError(call.Feature, call.Step, error.ErrorCode, refusal.StatusCode, isSilence)
            : ServiceError.CreateZarnError(call.Feature, call.Step, error.Code, refusal.StatusCode, isSilence);
    }

    private Code Fail(ZarnHttpRequest request, Code code, OnlineCall call, string details, CancellationToken cancellationToken)
    {
        // No failure yet: the caller repeats the request.
        if (request.ReportsSilence && code.IsSilence)
            return code;
        // Not reported when the caller has cancelled the request, the game is shutting down, or the caller expects the error.
        if (cancellationToken.IsCancellationRequested || Requests.IsShuttingDown || call.Expected.Contains(code.PlatformSpecificCode))
            return code;
        // Not logged without a network, because then everything fails, and the loss of the network is in the log already.
        if (Requests.Network.IsOpen)
            ReportError(code, call.Category, call.FailureLevel, $"{request}: {details}");
        else
            Announce(code);
        return code;
    }
}
