using System.Globalization;
using Zarn.Core;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;

namespace Zarn.Online.Http;

/// <summary>
/// The addresses of the league's services. At first all of them are made from the league's own address. Later the remote parameters may
/// name others for the game's services, the back office and the content.
/// </summary>
public sealed class LeagueUrls
{
    /// <summary>The league that comes with the game, as <see cref="LeagueAt"/> calls it.</summary>
    internal const string Box = "box";

    private readonly string _league;
    private readonly Func<ServicesClient?> _services;
    private readonly Func<string, ParametersGroupInfo?> _parameters;
    private bool _hasToldOfBackend, _hasToldOfWebsocket;

    internal LeagueUrls(Uri league, Func<ServicesClient?> services, Func<string, ParametersGroupInfo?> parameters)
    {
        if (league.Scheme != Uri.UriSchemeHttps && !league.IsLoopback)
            throw new ArgumentException($"A league on another machine needs https: {league}", nameof(league));
        _league = league.AbsoluteUri.TrimEnd('/');
        _services = services;
        _parameters = parameters;
    }

    /// <summary>The league's own address.</summary>
    public string League => _league;

    /// <summary>
    /// The league that an address leads to, for what the device keeps apart for each. Every address on this machine leads to the league in
    /// the box, whose port changes.
    /// </summary>
    public static string LeagueAt(string address) => Uri.TryCreate(address, UriKind.Absolute, out Uri? url) && url.IsLoopback ? Box : address;

    /// <summary>An address that answers while the league can be reached.</summary>
    public string Health => $"{_league}/health";

    /// <summary>The gateway of the services platform.</summary>
    public string Gateway => $"{_league}/gateway";

    /// <summary>The operations of the services client.</summary>
    public string Sdk => $"{_league}/sdk/v1";

    /// <summary>Files that anybody may read.</summary>
    public string Cdn => Text("baseCdnUrl") ?? $"{_league}/cdn/{SpaceId}";

    /// <summary>News files.</summary>
    public string NewsCdn => Text("baseNewsCdnUrl") ?? Cdn;

    /// <summary>Advertisement units.</summary>
    public string AdUnits => $"{_league}/adunits";

    /// <summary>Popups, messages and parameters for single players.</summary>
    public string BackOffice => Text("fenwoldUrl") ?? $"{_league}/v1/spaces/{SpaceId}/title/zarn";

    /// <summary>The player's space; before sign-in, the one that all players share.</summary>
    public Guid SpaceId => _services() is { SpaceId: var space } && space != Guid.Empty ? space : WireIds.RetailSpace;

    /// <summary>The stage of the backend. It is also part of the live channel's subjects.</summary>
    public string Stage => _parameters(SpaceParameterGroupName.ClientUrls)?.Text("tessalStage") ?? $"{OnlineBuildSettings.TessalStage}";

    /// <summary>A page for the system's browser, such as "privacy".</summary>
    public string Page(string name) => $"{_league}/pages/{name}";

    /// <summary>A survey for the player, to be opened in the system's browser.</summary>
    public string Survey(Guid player)
    {
        const string parameter = "webSurveyUrl";
        string? address = Text(parameter);
        if (address is null && _parameters(SpaceParameterGroupName.ClientUrls) is null)
            Logger.InfoAll(LogCategory.CustomNotificationManager, "Web survey redirection : Parameter group 'client-urls' not found");
        else if (address is null)
            Logger.InfoAll(LogCategory.CustomNotificationManager, "Web survey redirection : Parameter group 'client-urls' does not have a param {0}", parameter);
        return (address ?? Page("survey?player={0}")).Replace("{0}", $"{player}", StringComparison.Ordinal);
    }

    /// <summary>The address of the game's own services in a version. Ends with "/".</summary>
    public string Backend(int version)
    {
        if (Text("tessalLiveUrl") is { } root)
            return Spaces(root, version);
        if (IsLiveWithout(ref _hasToldOfBackend))
            Logger.ErrorAll(LogCategory.Online, "Could not find tessalLiveUrl in client urls when TessalStage is Live");
        return _services()?.Parameters.GetResourceUrl("spaces", version) is { } template
            ? $"{template.Replace("{0}", $"{SpaceId}", StringComparison.Ordinal)}stage/{Stage}/"
            : Spaces($"{_league}/backend", version);
    }

    /// <summary>The address of one of the game's own services, such as "events", to which paths are added.</summary>
    public string Service(int version, string name) => $"{Backend(version)}service/{name}/player";

    /// <summary>The same services for websockets. Ends with "/".</summary>
    public string BackendWebsocket(int version)
    {
        if (Text("tessalWSLiveUrl") is { } root)
            return Spaces(root, version);
        if (IsLiveWithout(ref _hasToldOfWebsocket))
            Logger.ErrorAll(LogCategory.Online, "Could not find tessalWSLiveUrl in client urls when TessalStage is Live, default one used.");
        return Spaces($"{Uri.UriSchemeWs}{_league[Uri.UriSchemeHttp.Length..]}/backend", version);
    }

    /// <summary>A resource of the gateway by its name, with the player's ids filled in; null without a session.</summary>
    public string? Resource(string name, int version) =>
        _services() is { } services && services.Parameters.GetResourceUrl(name, version) is { } url
            ? url.Replace("{spaceId}", $"{SpaceId}", StringComparison.Ordinal).Replace("{profileId}", $"{services.ProfileId}", StringComparison.Ordinal)
            : null;

    /// <summary>Whether the stage should have an address of its own, and nobody has been told yet that it lacks one.</summary>
    private bool IsLiveWithout(ref bool hasTold) =>
        !hasTold && Stage.Equals(nameof(TessalStage.live), StringComparison.OrdinalIgnoreCase) && (hasTold = true);

    private string Spaces(string root, int version) =>
        string.Create(CultureInfo.InvariantCulture, $"{root}/v{version}/spaces/{SpaceId}/title/zarn/stage/{Stage}/");

    private string? Text(string field) =>
        _parameters(SpaceParameterGroupName.ClientUrls)?.Text(field, StringComparison.OrdinalIgnoreCase) is { } text && !string.IsNullOrWhiteSpace(text)
            ? text
            : null;
}
