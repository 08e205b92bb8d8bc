using System.Net.Http.Json;
using System.Text.Json;
using Zarn.Core;

namespace Zarn.Startup.Connectivity;

/// <summary>Measures the connection by the league's health alone, so that a machine without a network plays with its own league.</summary>
public sealed class LeaguePing(Uri league) : IPing, IDisposable
{
    private readonly HttpClient _http = new(new SocketsHttpHandler { Proxy = SystemProxy.Instance }) { Timeout = Timeout.InfiniteTimeSpan };
    private readonly Uri _health = new($"{league.AbsoluteUri.TrimEnd('/')}/health");

    public async Task<bool> Answers(TimeSpan limit, CancellationToken stop)
    {
        // An answer takes real time, also where a test moves the game's clock by hand.
        using CancellationTokenSource late = CancellationTokenSource.CreateLinkedTokenSource(stop);
        late.CancelAfter(limit);
        try
        {
            JsonElement answer = await _http.GetFromJsonAsync<JsonElement>(_health, late.Token);
            return answer.ValueKind == JsonValueKind.Object;
        }
        catch (Exception failure) when (failure is HttpRequestException or JsonException or OperationCanceledException)
        {
            stop.ThrowIfCancellationRequested();
            return false;
        }
    }

    public void Dispose() => _http.Dispose();
}
