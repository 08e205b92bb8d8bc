using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Http;

namespace Zarn.League.Hosting;

/// <summary>Where a request comes from, as limits count it.</summary>
internal static class CallerAddress
{
    /// <summary>A line at home has all IPv6 addresses that begin with the same 56 bits.</summary>
    private const int OwnBytes = 7;

    public static string Of(HttpContext http) => http.Connection.RemoteIpAddress is { } address ? Of(address) : "";

    public static string Of(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6)
            address = address.MapToIPv4();
        if (address.AddressFamily != AddressFamily.InterNetworkV6)
            return $"{address}";
        byte[] bytes = address.GetAddressBytes();
        bytes.AsSpan(OwnBytes).Clear();
        return $"{new IPAddress(bytes)}";
    }
}
