using Zarn.League.Hosting;

namespace Zarn.League.BackOffice;

/// <summary>Popups, letters and settings that the back office sends to players. It has sent none yet.</summary>
internal sealed class BackOfficeArea : IArea
{
    public void Map(Routes routes)
    {
        routes.BackOffice.Get("popup/me", (_, _) => Array.Empty<object>());
        routes.BackOffice.Ask("popup/me/status/{status}", (_, _) => Array.Empty<object>());
        routes.BackOffice.Ask("parameter/profiles/me/search", (_, _) => Array.Empty<object>());
        routes.BackOffice.Ask("message/me/headers", (_, _) => Array.Empty<object>());
        routes.BackOffice.Ask("message/me", (_, _) => Array.Empty<object>());
    }
}
