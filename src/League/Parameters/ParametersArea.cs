/*
 * Answers clients' requests for settings with values from ParameterGroups. The two open parameter
 * routes go through Fields, which also signals that a client has appeared; SeasonRunner may be
 * waiting for that before it opens the season. The services route looks groups up by name and
 * gives no such signal.
 */
using Zarn.League.Hosting;

namespace Zarn.League.Parameters;

/// <summary>The parameters that clients read before and after login, and the country they are in.</summary>
internal sealed class ParametersArea(ParameterGroups groups) : IArea
{
    public void Map(Routes routes)
    {
        RouteGroup open = routes.Gateway.Open;
        open.Get("v2/applications/{appId}/parameters", (call, _) =>
            call.PathId("appId") == Wire.Application
                ? new { parameters = Fields([ParameterGroups.AppSettings], call) }
                : throw Refusal.Unknown("application"));
        // Intersect limits the answer to the groups meant for before login: other names are
        // dropped silently, and a request without names gets an empty object.
        open.Get("v2/spaces/{spaceId}/parameters", (call, _) =>
            new { parameters = Fields(ParameterGroups.BeforeLogin.Intersect(call.QueryList("parameterGroups") ?? []), call) });
        open.Get("v2/profiles/me/iplocation", (call, _) => new
        {
            City = "",
            CountryCode = "US",
            CountryName = "United States",
            Ip = $"{call.Http.Connection.RemoteIpAddress}",
            Latitude = "",
            Longitude = "",
            RegionCode = "",
            RegionName = "",
            TimeZone = "",
            ZipCode = "",
            Isp = "",
            Organization = "",
        });

        routes.Services.Ask("parameters/requestParametersGroupsSpace", (call, _) =>
            new { ParametersGroups = groups.Groups(call.Body<Wanted>().Names, call) });
    }

    /// <summary>
    /// Unlike Groups, this keeps a name that has no group, with null as its fields, so callers pass
    /// only known names.
    /// </summary>
    private Dictionary<string, object> Fields(IEnumerable<string> names, Call call)
    {
        groups.SeeClient();
        return names.ToDictionary(name => name, object (name) => new { fields = groups.Fields(name, call) });
    }

    private sealed record Wanted(string[] Names);
}
