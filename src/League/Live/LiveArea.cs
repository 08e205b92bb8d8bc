using Zarn.League.Hosting;

namespace Zarn.League.Live;

/// <summary>Opens the live channel, which sends plays and scores to clients, and gives out the tokens for it.</summary>
internal sealed class LiveArea(LiveFeed feed, LiveTokens tokens, LeagueClock clock, LeagueOptions options) : IArea
{
    public string Tables => LiveTokens.Tables;

    public void Map(Routes routes)
    {
        routes.Backend("authjwt").Get("jwt", (call, _) => new { Jwt = tokens.For(call.ProfileId) });
        routes.Files.UpToDate.Socket("live", (call, socket) => new LiveConnection(call, socket, feed, tokens, clock, options).Talk());
    }
}
