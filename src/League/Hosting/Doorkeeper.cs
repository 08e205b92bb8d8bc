using System.Net;
using Microsoft.AspNetCore.Http;

namespace Zarn.League.Hosting;

/// <summary>
/// Turns away requests from web pages. Any page in the player's browser can reach the league, and could act in the player's name.
/// Browsers send headers that say where a request comes from; games don't.
/// </summary>
internal sealed class Doorkeeper(LeagueOptions options)
{
    /// <summary>A page may ask thousands of times, so only one line a minute is logged.</summary>
    private readonly Allowance _complaints = new(atOnce: 1, comesBack: TimeSpan.FromMinutes(1));

    private readonly bool _isForThisMachine = options.Port is not null || new Uri(options.Listen).IsLoopback;

    /// <summary>Answers requests from web pages itself and passes all others on to <paramref name="next"/>.</summary>
    public async Task Admit(HttpContext http, RequestDelegate next)
    {
        // A browser asks for this by itself beside each page, and can do without.
        bool isIcon = http.Request.Path == "/favicon.ico";
        if (!isIcon && IsWelcome(http.Request))
        {
            await next(http);
            return;
        }
        if (!isIcon && _complaints.Take(""))
            options.Log($"A web page was turned away: {http.Request.Headers.Origin} at {http.Request.Host}");
        http.Response.StatusCode = StatusCodes.Status403Forbidden;
        await Task.Delay(Refusal.Pause);
    }

    private bool IsWelcome(HttpRequest request)
    {
        // A web page could point its own host name at this machine, and the browser would take the league for a part of that page's site.
        if (_isForThisMachine && !IsThisMachine(request.Host.Host))
            return false;
        bool isFromBrowser = request.Headers.ContainsKey("Origin") || request.Headers.ContainsKey("Sec-Fetch-Site");
        return !isFromBrowser || request.Path.StartsWithSegments("/pages");
    }

    private static bool IsThisMachine(string host) =>
        host.Equals("localhost", StringComparison.OrdinalIgnoreCase) || (IPAddress.TryParse(host, out IPAddress? address) && IPAddress.IsLoopback(address));
}
