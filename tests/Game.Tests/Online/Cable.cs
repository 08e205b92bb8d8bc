using System.Net;
using System.Net.Sockets;

namespace Zarn.Game.Tests.Online;

/// <summary>The connection between one client and the league, which can be cut at any byte.</summary>
internal sealed class Cable : IDisposable
{
    private readonly TcpListener _end = new(IPAddress.Loopback, 0);
    private readonly Uri _league;
    private readonly List<Socket> _sockets = [];
    private bool _isPulled;

    public Cable(Uri league)
    {
        _league = league;
        _end.Start();
        Background.Observe(Accept());
    }

    /// <summary>Whether no data gets through, although both ends believe that they are connected.</summary>
    public bool IsStuck { get; set; }

    /// <summary>The address of the league for the client.</summary>
    public Uri Address => new($"http://127.0.0.1:{((IPEndPoint)_end.LocalEndpoint).Port}");

    /// <summary>Breaks all connections, and loses the data on them.</summary>
    public void Cut()
    {
        lock (_sockets)
        {
            foreach (Socket socket in _sockets)
                socket.Close(0);
            _sockets.Clear();
        }
    }

    /// <summary>Breaks all connections, and allows no new ones before <see cref="Plug"/>.</summary>
    public void Pull()
    {
        _isPulled = true;
        Cut();
    }

    public void Plug() => _isPulled = false;

    public void Dispose()
    {
        _end.Dispose();
        Cut();
    }

    private async Task Accept()
    {
        while (true)
        {
            Socket client;
            try
            {
                client = await _end.AcceptSocketAsync().ConfigureAwait(false);
            }
            // The cable was disposed.
            catch (Exception over) when (over is SocketException or InvalidOperationException)
            {
                return;
            }
            Background.Observe(Connect(client));
        }
    }

    private async Task Connect(Socket client)
    {
        Socket league = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        client.NoDelay = true;
        lock (_sockets)
            _sockets.AddRange([client, league]);
        try
        {
            if (!_isPulled)
            {
                await league.ConnectAsync(_league.Host, _league.Port).ConfigureAwait(false);
                await Task.WhenAny(Pass(client, league), Pass(league, client)).ConfigureAwait(false);
            }
        }
        catch (Exception broken) when (broken is SocketException or ObjectDisposedException)
        {
            // The connection was cut.
        }
        client.Close(0);
        league.Close(0);
    }

    private async Task Pass(Socket from, Socket to)
    {
        byte[] some = new byte[16 * 1024];
        try
        {
            while (await from.ReceiveAsync(some).ConfigureAwait(false) is > 0 and int length)
            {
                while (IsStuck)
                    await Task.Delay(1).ConfigureAwait(false);
                await to.SendAsync(some.AsMemory(0, length)).ConfigureAwait(false);
            }
        }
        catch (Exception broken) when (broken is SocketException or ObjectDisposedException)
        {
            // The other direction has ended, which closes both sockets.
        }
    }
}
