using System.Text.Json;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>
/// One operation of the services platform with its arguments. It does nothing by itself:
/// hand it to the online facade, which sends it when there is room and brings back how it went.
/// </summary>
public sealed class ServicesRequest<T> where T : notnull
{
    private readonly Func<string, T?> _read;
    private Action<T>? _answered;

    internal ServicesRequest(ServicesClient speaker, RequestType type, ZarnHttpRequest http, Func<string, T?> read)
    {
        Speaker = speaker;
        Type = type;
        Http = http;
        _read = read;
    }

    /// <summary>Whose session it belongs to.</summary>
    internal ServicesClient Speaker { get; }

    internal RequestType Type { get; }

    internal ZarnHttpRequest Http { get; }

    /// <summary>The same operation, sent otherwise.</summary>
    public ServicesRequest<T> Sent(Func<ZarnHttpRequest, ZarnHttpRequest> otherwise) => new(Speaker, Type, otherwise(Http), _read) { _answered = _answered };

    /// <summary>Says what the services client itself does with the answer before anybody else sees it.</summary>
    internal ServicesRequest<T> Then(Action<T> answered)
    {
        _answered = answered;
        return this;
    }

    /// <summary>Turns the league's answer into the outcome, on whatever thread it came.</summary>
    internal OnlineQueuedAsyncResult<T> Understand(ZarnHttpResponse answer)
    {
        if (!answer.IsSuccess)
            return new OnlineQueuedAsyncResult<T>(ErrorDetails.Of(answer));
        try
        {
            if (_read(answer.Json) is not { } result)
                return new OnlineQueuedAsyncResult<T>(ErrorDetails.Unreadable);
            _answered?.Invoke(result);
            return new OnlineQueuedAsyncResult<T>(result);
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException)
        {
            return new OnlineQueuedAsyncResult<T>(ErrorDetails.Unreadable with { Description = failure.Message });
        }
    }
}
