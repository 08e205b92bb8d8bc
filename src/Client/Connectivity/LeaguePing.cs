using System.Net.Sockets;
using System.Text.Json;
using Zarn.Core;

namespace Zarn.Connectivity;

/// <summary>Tests whether the league can be reached.</summary>
public interface IPing
{
    /// <summary>Whether the league answers in time. Throws only when <paramref name="stop"/> is cancelled.</summary>
    Task<bool> Answers(TimeSpan limit, CancellationToken stop);
}

/// <summary>
/// Pings the league's health address. Nothing else on the network is tested, so the game works on a machine without a network, with its
/// own league.
/// </summary>
public sealed class LeaguePing(Uri league) : IPing, IDisposable
{
    private readonly HttpClient _http = new(new SocketsHttpHandler { Proxy = SystemProxy.Instance }) { Timeout = Timeout.InfiniteTimeSpan };
    private readonly Uri _health = new($"{league.AbsoluteUri.TrimEnd('/')}/health");
    private Task<bool>? _ahead;

    /// <summary>
    /// Sends the first ping as soon as the league is ready, so that its result is there when the first measurement asks for it.
    /// </summary>
    public void AskAhead(Task ready, TimeSpan limit)
    {
        _ahead = AskOnceReady();

        async Task<bool> AskOnceReady()
        {
            await ready.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
            return await Ask(limit, CancellationToken.None).ConfigureAwait(false);
        }
    }

    public Task<bool> Answers(TimeSpan limit, CancellationToken stop) =>
        Interlocked.Exchange(ref _ahead, null)?.WaitAsync(stop) ?? Ask(limit, stop);

    private async Task<bool> Ask(TimeSpan limit, CancellationToken stop)
    {
        // Limited in real time, because the answer takes real time even when a test moves the game's clock by hand.
        using CancellationTokenSource late = CancellationTokenSource.CreateLinkedTokenSource(stop);
        late.CancelAfter(limit);
        try
        {
            using JsonDocument answer = JsonDocument.Parse(await _http.GetByteArrayAsync(_health, late.Token).ConfigureAwait(false));
            return answer.RootElement.ValueKind == JsonValueKind.Object;
        }
        catch (Exception failure) when (failure is HttpRequestException or SocketException or JsonException or OperationCanceledException)
        {
            stop.ThrowIfCancellationRequested();
            return false;
        }
    }

    public void Dispose() => _http.Dispose();
}
