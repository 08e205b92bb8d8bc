/*
 * Drives ConnectivityManager through simulated time with a ping whose answers the test decides,
 * and compares the signals in the order they came. The constructor initialises the manager and
 * subscribes to its connection; each test then starts the checks itself and moves time on with
 * _client.Run. The last test leaves the manager out and puts a real LeaguePing before a small
 * local HTTP server.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Zarn.Connectivity;

namespace Zarn.Game.Tests.Startup;

public sealed class ConnectivityTests : IDisposable
{
    private readonly ClientStage _client = new();
    private readonly ScriptedPing _ping = new();
    private readonly ConnectivityManager _connectivity;
    private readonly List<string> _signals = [];

    public ConnectivityTests()
    {
        _connectivity = new ConnectivityManager(_ping);
        _connectivity.Init();
        _connectivity.Connection.OnLost += () => _signals.Add("lost");
        _connectivity.Connection.OnRegained += () => _signals.Add("regained");
        _connectivity.Connection.OnDegraded += () => _signals.Add("degraded");
    }

    public void Dispose()
    {
        // Takes down in the reverse order of the set-up, so the manager ends while its stage still
        // exists.
        _connectivity.Shutdown();
        _client.Dispose();
    }

    [Fact]
    public void The_first_good_answer_is_enough_to_begin()
    {
        _connectivity.StartToCheckConnectivity();
        _client.Run(0.02);
        Assert.True(_connectivity.HasInternetConnectionAndCheckIsStarted);
        // Twenty more seconds of good answers must add no second signal.
        _client.Run(20);
        Assert.Equal(["regained"], _signals);
    }

    [Fact]
    public void A_connection_that_breaks_and_heals_is_told_each_time_once()
    {
        _connectivity.StartToCheckConnectivity();
        _client.Run(1);
        _ping.Answer = _ => false;
        _client.Run(20);
        // One ping in three gets through. Coming from lost, that gives two signals, regained and
        // then degraded; the full answers afterwards give the last regained.
        _ping.Answer = number => number % 3 == 0;
        _client.Run(20);
        _ping.Answer = _ => true;
        _client.Run(20);
        Assert.Equal(["regained", "lost", "regained", "degraded", "regained"], _signals);
    }

    /// <summary>
    /// The scripted ping answers true throughout, so lost and degraded can only come from
    /// Simulation.
    /// </summary>
    [Theory]
    [InlineData(SimulatedNetwork.Lost, ConnectivityStatus.NotConnected, "lost")]
    [InlineData(SimulatedNetwork.Mobile, ConnectivityStatus.ConnectedAndOnline, "regained")]
    [InlineData(SimulatedNetwork.Weak, ConnectivityStatus.ConnectedAndDegraded, "regained", "degraded")]
    public void A_developer_can_fake_the_network(SimulatedNetwork network, ConnectivityStatus status, params string[] signals)
    {
        _connectivity.Simulation = network;
        _connectivity.StartToCheckConnectivity();
        _client.Run(3);
        Assert.Equal(status, _connectivity.Connection.Status);
        Assert.Equal(signals, _signals);
    }

    [Fact]
    public void Leaving_the_game_during_a_measurement_loses_nothing()
    {
        _connectivity.StartToCheckConnectivity();
        _client.Run(1);
        for (int i = 0; i < 50; i++)
        {
            Presence.Change(PlatformState.Background);
            _client.Run(0.1);
            Presence.Change(PlatformState.Foreground);
            _client.Run(0.1);
        }
        // After ten seconds of switching to and fro, one refresh interval must bring at least one
        // ping, so the checks are still alive, and at most two rounds of them, so interrupted
        // measurements haven't piled up.
        int before = _ping.Sent;
        _client.Run(_connectivity.Config.ConnectedRefreshRateInSeconds + 1);

        Assert.Equal(["regained"], _signals);
        Assert.InRange(_ping.Sent - before, 1, 2 * _connectivity.Config.PingCount);
    }

    [Fact]
    public void The_league_answers_with_json_or_not_at_all()
    {
        Assert.True(Ask("""{"Status":"ok"}"""));
        // This page also comes with status 200, as from a hotel's login page, so the body has to
        // decide.
        Assert.False(Ask("<html>Please accept the terms of this hotel.</html>"));
    }

    private static bool Ask(string body)
    {
        using TcpListener server = new(IPAddress.Loopback, 0);
        // Port 0 lets the system pick a free port, which LocalEndpoint tells only after the start.
        server.Start();
        Task serving = Task.Run(async () =>
        {
            using TcpClient client = await server.AcceptTcpClientAsync();
            using NetworkStream stream = client.GetStream();
            byte[] request = new byte[4096];
            int length = await stream.ReadAsync(request);
            Assert.StartsWith("GET /health ", Encoding.ASCII.GetString(request, 0, length), StringComparison.Ordinal);
            // The length is counted in characters, which equals the bytes only as long as the
            // bodies are plain ASCII.
            await stream.WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\nConnection: close\r\n\r\n{body}"));
        });
        using LeaguePing ping = new(new Uri($"http://{server.LocalEndpoint}/"));
        // Task.Run keeps the continuations off the caller's synchronization context, which is
        // blocked here until the answer is in.
        bool answers = Task.Run(() => ping.Answers(TimeSpan.FromSeconds(5), CancellationToken.None)).GetAwaiter().GetResult();
        // Brings up a failed assertion about the request, which would otherwise be lost in the
        // task.
        serving.GetAwaiter().GetResult();
        return answers;
    }

    private sealed class ScriptedPing : IPing
    {
        public Func<int, bool> Answer { get; set; } = _ => true;

        public int Sent { get; private set; }

        /// <summary>
        /// Answer gets the count from before this ping, so the first one has number 0.
        /// </summary>
        public Task<bool> Answers(TimeSpan limit, CancellationToken stop) => Task.FromResult(Answer(Sent++));
    }
}
