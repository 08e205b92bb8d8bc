using Zarn.Online.Http;

namespace Zarn.DevTools.Toolbox.BackOffice;

/// <summary>The back office's addresses.</summary>
public static class FenwoldSettings
{
    /// <summary>The address of all its services in a version. The game knows version 1 alone.</summary>
    public static string GetBaseUrl(this LeagueUrls urls, uint apiVersion) => urls.BackOffice.Replace("/v1/", $"/v{apiVersion}/", StringComparison.Ordinal);
}
