using Zarn.Core;
using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>
/// The one way to the league for everything the game asks. Only so many requests run at once; equal reads share one answer; passing
/// troubles are sat out; and a write happens once, however often it has to be sent. Call it from any thread.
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

    /// <summary>Whether the internet can be reached, as far as anybody knows.</summary>
    internal Gate Network { get; } = new();

    /// <summary>Whether the player has the game before them.</summary>
    internal Gate Foreground { get; } = new();

    /// <summary>Whether the game takes its leave.</summary>
    internal bool IsShuttingDown { get; private set; }

    /// <summary>From here on every request is refused; those on their way run on.</summary>
    public void Shutdown() => IsShuttingDown = true;

    /// <summary>Sends a request once there is room and says how it went.</summary>
    /// <param name="request">What to ask.</param>
    /// <param name="cache">Where an answer is kept, if it is.</param>
    /// <param name="key">
    /// What the request is called. Equal reads of one name share an answer, writes of one name wait for each other. Without a name
    /// a read goes by its cache and a write by itself.
    /// </param>
    /// <param name="retryPolicy">How to deal with passing troubles.</param>
    /// <param name="cancellationToken">Ends the wait. A write that is on its way already is carried to its end.</param>
    internal async Task<OnlineAsyncResult<ZarnHttpResponse>> RegisterCustomRequestAsync(
        ZarnHttpRequest request, OnlineCache? cache, string? key, RetryPolicy retryPolicy, CancellationToken cancellationToken) =>
        (await Register(new QueuedRequest(request, retryPolicy), cache, key, cancellationToken).ConfigureAwait(false)).ToResult();

    /// <summary>The same for an operation of the services platform.</summary>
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
        // Reading the cache is work for the disk, so even that doesn't happen on the caller's thread.
        return string.IsNullOrWhiteSpace(key)
            ? Task.Run(() => Read(request, cache, cancellationToken), CancellationToken.None)
            : _reads.Join(new SharedReads.Question(key, request.Player, request.Http.Url, request.Http.Body, Since(cache)), abandoned => Read(request, cache, abandoned), cancellationToken);
    }

    /// <summary>Nobody who asks after a change joins a question from before it.</summary>
    private (int Changes, int Generation) Since(OnlineCache? cache) =>
        (Volatile.Read(ref _changes), cache is null ? 0 : _cache.GetGeneration(cache.Name));

    private async Task<RequestOutcome> Write(QueuedRequest request, string? key, CancellationToken cancellationToken)
    {
        if (!string.IsNullOrWhiteSpace(key))
            request = request with { Http = request.Http with { Word = key } };
        // A write without a name follows nobody.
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
