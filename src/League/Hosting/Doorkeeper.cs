using System.Net;
using Microsoft.AspNetCore.Http;

namespace Zarn.League.Hosting;

/// <summary>
/// Turns web pages away. Whatever a player has open in the browser reaches the league too, and could act in it; games never say where
/// they come from, browsers do.
/// </summary>
internal sealed class Doorkeeper(LeagueOptions options)
{
    /// <summary>Pages ask thousands of times. One line a minute is enough to know of it.</summary>
    private readonly Allowance _complaints = new(atOnce: 1, comesBack: TimeSpan.FromMinutes(1));

    private readonly bool _isForThisMachine = options.Port is not null || new Uri(options.Listen).IsLoopback;

    /// <summary>Answers whom it turns away; everybody else goes on to <paramref name="next"/>.</summary>
    public Task Admit(HttpContext http, RequestDelegate next)
    {
        if (IsWelcome(http.Request))
            return next(http);
        if (_complaints.Take(""))
            options.Log($"A web page was turned away: {http.Request.Headers.Origin} at {http.Request.Host}");
        http.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    private bool IsWelcome(HttpRequest request)
    {
        // A name that somebody else points at this machine would make his page one of ours.
        if (_isForThisMachine && !IsThisMachine(request.Host.Host))
            return false;
        bool isFromBrowser = request.Headers.ContainsKey("Origin") || request.Headers.ContainsKey("Sec-Fetch-Site");
        return !isFromBrowser || request.Path.StartsWithSegments("/pages");
    }

    private static bool IsThisMachine(string host) =>
        host.Equals("localhost", StringComparison.OrdinalIgnoreCase) || (IPAddress.TryParse(host, out IPAddress? address) && IPAddress.IsLoopback(address));
}
