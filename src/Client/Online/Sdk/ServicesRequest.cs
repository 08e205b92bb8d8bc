using System.Text.Json;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>One operation of the services platform with its arguments: a request like any other, which reads its answer in its own way.</summary>
public sealed record ServicesRequest<T> : ZarnHttpRequest where T : notnull
{
    private readonly Func<string, T?> _read;

    internal ServicesRequest(ZarnHttpRequest request, Func<string, T?> read) : base(request) => _read = read;

    /// <summary>What the services client itself does with the answer before anybody else sees it.</summary>
    internal Action<T>? Answered { get; init; }

    /// <summary>Turns the league's answer into the outcome, on whatever thread it came.</summary>
    internal OnlineQueuedAsyncResult<T> Understand(ZarnHttpResponse answer)
    {
        if (!answer.IsSuccess)
            return new OnlineQueuedAsyncResult<T>(ErrorDetails.Of(answer));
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
