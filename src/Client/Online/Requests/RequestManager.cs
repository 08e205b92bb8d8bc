using Zarn.Core;
using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>
/// Sends all of the game's requests. Only a few run at once; equal reads share an answer; failed attempts are repeated; and writes are
/// carried out only once, however often they are sent. Thread-safe.
/// </summary>
public sealed class RequestManager : IOnlineManager
{
    private readonly CacheManager _cache;
    private readonly RequestSender _sender;
    private readonly SharedReads _reads = new();
    private readonly WriteOrder _writes = new();
    private int _changes;

    public RequestManager(ZarnHttpClient http, CacheManager cache)
    {
        _cache = cache;
        _sender = new RequestSender(http, Network, Foreground);
    }

    /// <summary>Whether the league can be reached, according to the last measurement.</summary>
    internal Gate Network { get; } = new();

    /// <summary>Whether the game is in the foreground.</summary>
    internal Gate Foreground { get; } = new();

    /// <summary>Whether the game is shutting down.</summary>
    internal bool IsShuttingDown { get; private set; }

    /// <summary>Refuses all requests from here on. Those that are already being sent go on.</summary>
    public void Shutdown() => IsShuttingDown = true;

    /// <summary>Sends a request when there is room for it, and returns the result.</summary>
    /// <param name="request">The request.</param>
    /// <param name="cache">Where the answer is cached; null when it isn't.</param>
    /// <param name="key">A name for the request. Reads with the same name share an answer, and writes with the same name run one after
    /// another. Without a name, a read uses that of its cache, and a write waits for no other.</param>
    /// <param name="retryPolicy">How to repeat the request after a failed attempt.</param>
    /// <param name="cancellationToken">Stops waiting. A write that is already being sent goes on.</param>
    internal async Task<OnlineAsyncResult<ZarnHttpResponse>> RegisterCustomRequestAsync(
        ZarnHttpRequest request, OnlineCache? cache, string? key, RetryPolicy retryPolicy, CancellationToken cancellationToken) =>
        (await Register(new QueuedRequest(request, retryPolicy), cache, key, cancellationToken).ConfigureAwait(false)).ToResult();

    /// <summary>The same for a request to the services platform.</summary>
    internal async Task<OnlineQueuedAsyncResult<T>> RegisterRequestAsync<T>(
        ServicesRequest<T> request, OnlineCache? cache, string? key, RetryPolicy retryPolicy, CancellationToken cancellationToken) where T : notnull =>
        (await Register(new QueuedRequest(request, retryPolicy), cache, key, cancellationToken).ConfigureAwait(false)).ToResult(request);

    private Task<RequestOutcome> Register(QueuedRequest request, OnlineCache? cache, string? key, CancellationToken cancellationToken)
    {
        if (IsShuttingDown)
            return Task.FromResult(new RequestOutcome(RequestEnd.ShuttingDown));
        if (!Network.IsOpen)
            return Task.FromResult(new RequestOutcome(RequestEnd.NoInternet));
        if (request.Http.IsWrite)
            return Write(request, key, cancellationToken);

        key ??= cache?.ToString();
        // Even reading the cache happens on another thread, because it may have to wait for the disk.
        return string.IsNullOrWhiteSpace(key)
            ? Task.Run(() => Read(request, cache, cancellationToken), CancellationToken.None)
            : _reads.Join(new SharedReads.Question(key, request.Player, request.Http.Url, request.Http.Body, Since(cache)), abandoned => Read(request, cache, abandoned), cancellationToken);
    }

    /// <summary>
    /// Changes with every write. It is part of what makes reads equal, so that a read after a change doesn't get an answer from before
    /// it.
    /// </summary>
    private (int Changes, int Generation) Since(OnlineCache? cache) =>
        (Volatile.Read(ref _changes), cache is null ? 0 : _cache.GetGeneration(cache.Name));

    private async Task<RequestOutcome> Write(QueuedRequest request, string? key, CancellationToken cancellationToken)
    {
        if (!string.IsNullOrWhiteSpace(key))
            request = request with { Http = request.Http with { Word = key } };
        // A write without a name waits for no other.
        RequestOutcome outcome = await _writes.Follow(
            string.IsNullOrWhiteSpace(key) ? request.Http.IdempotencyKey! : key, () => _sender.Send(request, cancellationToken), cancellationToken).ConfigureAwait(false);
        Interlocked.Increment(ref _changes);
        return outcome;
    }

    private async Task<RequestOutcome> Read(QueuedRequest request, OnlineCache? cache, CancellationToken cancellationToken)
    {
        if (cache is null)
            return await _sender.Send(request, cancellationToken).ConfigureAwait(false);
        if (_cache.GetFresh<ZarnHttpResponse>(cache, request.Player) is { } kept)
            return new RequestOutcome(RequestEnd.Answered, kept);

        int generation = _cache.GetGeneration(cache.Name);
        Logger.DebugLocal(LogCategory.RequestManager, "Cache {0} needs to be created/renewed. Requesting the result.", cache);
        RequestOutcome outcome = await _sender.Send(request, cancellationToken).ConfigureAwait(false);
        if (outcome.Answer is { IsSuccess: true } answer)
            _cache.SaveResult(cache, request.Player, answer, generation);
        return outcome;
    }
}
