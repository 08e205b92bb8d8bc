using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Zarn.League.Hosting;

/// <summary>Hangs up on an address that has too many connections already. Even silent ones take memory, and time to be accepted.</summary>
internal sealed class Connections(int most)
{
    private readonly Lock _counting = new();
    private readonly Dictionary<string, int> _open = [];

    public ConnectionDelegate Limit(ConnectionDelegate next) => async connection =>
    {
        string from = connection.RemoteEndPoint is IPEndPoint caller ? CallerAddress.Of(caller.Address) : "";
        if (!Enter(from))
        {
            connection.Abort();
            return;
        }
        try
        {
            await next(connection);
        }
        finally
        {
            Leave(from);
        }
    };

    private bool Enter(string from)
    {
        lock (_counting)
        {
            int open = _open.GetValueOrDefault(from);
            if (open >= most)
                return false;
            _open[from] = open + 1;
            return true;
        }
    }

    private void Leave(string from)
    {
        lock (_counting)
        {
            if (--_open[from] == 0)
                _open.Remove(from);
        }
    }
}
