using System.Text.Json;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>A request to the services platform. It differs from other requests only in how its answer is read.</summary>
public sealed record ServicesRequest<T> : ZarnHttpRequest where T : notnull
{
    private readonly Func<string, T?> _read;

    internal ServicesRequest(ZarnHttpRequest request, Func<string, T?> read) : base(request) => _read = read;

    /// <summary>What the services client does with the answer, before the caller gets it.</summary>
    internal Action<T>? Answered { get; init; }

    /// <summary>What the services client does with a refusal.</summary>
    internal Action<ErrorDetails>? Refused { get; init; }

    /// <summary>Turns the league's answer into the result. Runs on the thread on which the answer has arrived.</summary>
    internal OnlineQueuedAsyncResult<T> Understand(ZarnHttpResponse answer)
    {
        if (!answer.IsSuccess)
        {
            ErrorDetails refusal = ErrorDetails.Of(answer);
            Refused?.Invoke(refusal);
            return new OnlineQueuedAsyncResult<T>(refusal);
        }
        try
        {
            if (_read(answer.Json) is not { } result)
                return new OnlineQueuedAsyncResult<T>(ErrorDetails.Unreadable);
            Answered?.Invoke(result);
            return new OnlineQueuedAsyncResult<T>(result);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            return new OnlineQueuedAsyncResult<T>(ErrorDetails.Unreadable with { Description = failure.Message });
        }
    }
}
