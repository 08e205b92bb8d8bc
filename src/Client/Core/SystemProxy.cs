using System.Net;

namespace Zarn.Core;

/// <summary>The proxy set in the system, except for addresses on this machine, where the game's own league is.</summary>
public sealed class SystemProxy : IWebProxy
{
    public static readonly SystemProxy Instance = new();

    private SystemProxy()
    {
    }

    public ICredentials? Credentials
    {
        get => HttpClient.DefaultProxy.Credentials;
        set => HttpClient.DefaultProxy.Credentials = value;
    }

    public Uri? GetProxy(Uri destination) => IsBypassed(destination) ? null : HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
