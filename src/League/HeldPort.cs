using System.Net;
using System.Net.Sockets;

namespace Zarn.League;

/// <summary>
/// A port of this machine, taken before the league can answer: its address is known at once, and a client that connects too early waits
/// for its answer instead of being turned away.
/// </summary>
public sealed class HeldPort : IDisposable
{
    private Socket? _socket;

    /// <summary>Takes the usual port, or any free one when that is in use.</summary>
    /// <param name="usual">An address of this machine.</param>
    public HeldPort(Uri usual)
    {
        try
        {
            _socket = Listen(usual.Port);
        }
        catch (SocketException)
        {
            _socket = Listen(0);
        }
        Address = new Uri($"http://{_socket.LocalEndPoint}");
    }

    public Uri Address { get; }

    public void Dispose() => _socket?.Dispose();

    /// <summary>
    /// Hands the listening socket to a server, which closes it. If the league starts again, it gets a new socket on the same port.
    /// </summary>
    internal Socket HandOver() => Interlocked.Exchange(ref _socket, null) ?? Listen(Address.Port);

    private static Socket Listen(int port)
    {
        Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            socket.Listen();
            return socket;
        }
        catch (SocketException)
        {
            socket.Dispose();
            throw;
        }
    }
}
