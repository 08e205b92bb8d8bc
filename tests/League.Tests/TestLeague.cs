using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Zarn.Engine;

namespace Zarn.League.Tests;

/// <summary>A league for one test, with a free port, an empty folder and, by default, a clock that stands still.</summary>
internal sealed class TestLeague : IAsyncDisposable
{
    private const int Elsewhere = 2;

    private readonly HttpClient _http = new(new SocketsHttpHandler { MaxConnectionsPerServer = 64 });

    /// <summary>Connect from other addresses of this machine: the players at one address share some limits.</summary>
    private readonly ConcurrentDictionary<int, HttpClient> _elsewhere = [];

    private readonly ConcurrentBag<Stream> _left = [];

    private readonly bool _keepsData;

    private TestLeague(LeagueOptions options, ManualTime? time, bool keepsData)
    {
        Options = options;
        Time = time;
        _keepsData = keepsData;
    }

    public LeagueOptions Options { get; private set; }

    /// <summary>The clock that the test moves by hand; null when the league uses the system's.</summary>
    public ManualTime? Time { get; }

    public LeagueServer Server { get; private set; } = null!;

    public ConcurrentQueue<string> Log { get; } = [];

    /// <summary>Starts a league. <paramref name="with"/> changes its options.</summary>
    public static async Task<TestLeague> Start(Func<LeagueOptions, LeagueOptions>? with = null, bool realTime = false)
    {
        ManualTime? time = realTime ? null : new ManualTime(new DateTime(2026, 3, 1, 12, 0, 0, DateTimeKind.Utc));
        var options = new LeagueOptions
        {
            Data = Directory.CreateTempSubdirectory("zarn-league-").FullName,
            Time = (TimeProvider?)time ?? TimeProvider.System,
            // League time jumps only in tests that choose another pace.
            Pace = Pace.Real,
        };
        var league = new TestLeague(with?.Invoke(options) ?? options, time, keepsData: false);
        await league.Open();
        return league;
    }

    /// <summary>Stops the league and starts it again on the same folder.</summary>
    /// <param name="with">Changes its options for good.</param>
    public async Task Restart(Func<LeagueOptions, LeagueOptions>? with = null)
    {
        await Server.DisposeAsync();
        Options = with?.Invoke(Options) ?? Options;
        await Open();
    }

    /// <summary>Stops the league, and starts it again after this time.</summary>
    public async Task Close(TimeSpan time)
    {
        await Server.DisposeAsync();
        Time!.Advance(time);
        await Open();
    }

    /// <summary>Signs in a new guest, or the owner of the device.</summary>
    public async Task<Player> SignIn(Guid? device = null)
    {
        var player = new Player(_http, () => Server.Address, device ?? Guid.NewGuid());
        await player.SignIn();
        return player;
    }

    /// <summary>A player without a session.</summary>
    public Player Stranger() => new(_http, () => Server.Address, Guid.NewGuid());

    /// <summary>The same at another address, which ends with this number.</summary>
    public Player StrangerElsewhere(int number = Elsewhere)
    {
        HttpClient http = _elsewhere.GetOrAdd(number, static number => new HttpClient(new SocketsHttpHandler { UseProxy = false, ConnectCallback = (to, cancel) => ConnectElsewhere(to.DnsEndPoint, number, cancel) }));
        return new(http, () => Server.Address, Guid.NewGuid()) { Sockets = http };
    }

    /// <summary>Sends this from the other address and leaves it at that: nobody reads an answer, and the connection stays until the end.</summary>
    public async Task<Stream> SendAndLeave(ReadOnlyMemory<byte> request)
    {
        Stream connection = await ConnectElsewhere(new DnsEndPoint(Server.Address.Host, Server.Address.Port), Elsewhere, default);
        _left.Add(connection);
        await connection.WriteAsync(request);
        return connection;
    }

    public async ValueTask DisposeAsync()
    {
        foreach (Stream connection in _left)
            await connection.DisposeAsync();
        _http.Dispose();
        foreach (HttpClient http in _elsewhere.Values)
            http.Dispose();
        await Server.DisposeAsync();
        if (!_keepsData)
            Directory.Delete(Options.Data, recursive: true);
    }

    private static async ValueTask<Stream> ConnectElsewhere(DnsEndPoint to, int number, CancellationToken cancel)
    {
        Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Parse($"127.0.0.{number}"), 0));
            await socket.ConnectAsync(to, cancel);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private async Task Open() => Server = await LeagueServer.Start(Options with { Log = Log.Enqueue });
}
