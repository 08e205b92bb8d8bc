/*
 * Translates one ended request into either of two result types, so that sending and caching
 * needn't know who asked. The overload without a parameter looks at the answer first and builds
 * its errors through a shared helper; the generic one goes by the end alone and leaves reading the
 * answer to the request.
 */
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>The outcome of a request, from which the results for the different callers are made.</summary>
internal sealed record RequestOutcome(RequestEnd End, ZarnHttpResponse? Answer = null)
{
    /// <summary>
    /// The order of the arms matters: once the first three have taken every outcome with an answer,
    /// the rest can go by the end alone. A 503 gives RetryFailed and a 404 ExecutingRequest, both
    /// with the refusal attached.
    /// </summary>
    public OnlineAsyncResult<ZarnHttpResponse> ToResult() => this switch
    {
        { Answer.IsSuccess: true } => Answer,
        { Answer: { } refusal } when PassingTrouble.Is(refusal) => OnlineAsyncResult.Failure(Error(FeatureRequestManagerCode.RetryFailed), refusal),
        { Answer: { } refusal } => OnlineAsyncResult.Failure(Error(FeatureRequestManagerCode.ExecutingRequest), refusal),
        { End: RequestEnd.ShuttingDown } => Error(FeatureRequestManagerCode.RegisterRequest, PlatformRequestManagerCode.ShuttingDown),
        { End: RequestEnd.NoInternet } => Error(FeatureRequestManagerCode.RegisterRequest, PlatformRequestManagerCode.NoInternet),
        { End: RequestEnd.LostInternet or RequestEnd.Cancelled } => Error(FeatureRequestManagerCode.RequestCancelled),
        { End: RequestEnd.TimedOut } => Error(FeatureRequestManagerCode.Timeout),
        { End: RequestEnd.NobodyAnswered } => Error(FeatureRequestManagerCode.RetryFailed),
        _ => Error(FeatureRequestManagerCode.ExecutingRequest),
    };

    public OnlineQueuedAsyncResult<T> ToResult<T>(ServicesRequest<T> request) where T : notnull => End switch
    {
        // Relies on Answered being created only together with an answer. Refusals come this way
        // too, since the status isn't checked here.
        RequestEnd.Answered => request.Understand(Answer!),
        RequestEnd.ShuttingDown => new OnlineQueuedAsyncResult<T>(ErrorDetails.ShuttingDown),
        RequestEnd.NoInternet or RequestEnd.LostInternet or RequestEnd.NobodyAnswered => new OnlineQueuedAsyncResult<T>(ErrorDetails.LostInternet),
        RequestEnd.TimedOut => new OnlineQueuedAsyncResult<T>(ErrorDetails.TimedOut),
        RequestEnd.Cancelled => new OnlineQueuedAsyncResult<T>(ErrorDetails.Cancelled),
        _ => new OnlineQueuedAsyncResult<T>(new ErrorDetails(ErrorDetails.Unreadable.Code, "It can't be sent.")),
    };

    /// <summary>
    /// Without an answer, every end but Failed counts as silence, even Cancelled; with one, a 503
    /// does and a 404 doesn't.
    /// </summary>
    private Code Error(FeatureRequestManagerCode step, PlatformRequestManagerCode reason = PlatformRequestManagerCode.Generic) =>
        ServiceError.CreateZarnError(FeatureCode.RequestManager, step, (int)reason, isSilence: Answer is null ? End != RequestEnd.Failed : PassingTrouble.Is(Answer));
}
