using System.Text.Json;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>
/// A request to the services platform, with its arguments. It does nothing until it is passed to <see cref="OnlineSDK"/>, which sends
/// it and returns the result.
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

    /// <summary>The client whose session it uses.</summary>
    internal ServicesClient Speaker { get; }

    internal RequestType Type { get; }

    internal ZarnHttpRequest Http { get; }

    /// <summary>The same request with changes to how it is sent.</summary>
    public ServicesRequest<T> Sent(Func<ZarnHttpRequest, ZarnHttpRequest> otherwise) => new(Speaker, Type, otherwise(Http), _read) { _answered = _answered };

    /// <summary>Adds something that the services client does with the answer, before the caller gets it.</summary>
    internal ServicesRequest<T> Then(Action<T> answered)
    {
        _answered = answered;
        return this;
    }

    /// <summary>Turns the league's answer into the result. Runs on the thread on which the answer has arrived.</summary>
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
