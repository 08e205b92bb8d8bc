using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Zarn.League.Hosting;

/// <summary>Hangs up on an address that has too many connections already. Even silent ones take memory, and time to be accepted.</summary>
internal sealed class Connections(int most)
{
    private readonly UnderWay _open = new(most);

    public ConnectionDelegate Limit(ConnectionDelegate next) => async connection =>
    {
        using UnderWay.Load one = _open.Begin(connection.RemoteEndPoint is IPEndPoint caller ? CallerAddress.Of(caller.Address) : "");
        if (one.IsTooMuch)
        {
            connection.Abort();
            return;
        }
        one.Add(1);
        await next(connection);
    };
}
