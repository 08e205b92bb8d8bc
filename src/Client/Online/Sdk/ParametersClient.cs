using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>The remote parameters of the player's space.</summary>
public sealed class ParametersClient : PlatformClient
{
    internal ParametersClient(ServicesClient services) : base("parameters", RequestType.Parameters, services)
    {
    }

    /// <summary>The groups from the session or the last fetch, without asking the league. Unknown names are left out.</summary>
    public IReadOnlyDictionary<string, ParametersGroupInfo> GetParametersGroupsSpace(IEnumerable<string> names)
    {
        Dictionary<string, ParametersGroupInfo> held = Services.Session?.ParametersGroups ?? [];
        return names.Where(held.ContainsKey).ToDictionary(name => name, name => held[name]);
    }

    public ServicesRequest<Dictionary<string, ParametersGroupInfo>> RequestParametersGroupsSpace(IReadOnlyList<string> names) =>
        ReadMember<Dictionary<string, ParametersGroupInfo>>("ParametersGroups", "requestParametersGroupsSpace", new { Services.SpaceId, Names = names }) with
        {
            Answered = Services.UpdateParameters,
        };

    /// <summary>The address of a gateway resource, with placeholders in it; null without a session.</summary>
    public string? GetResourceUrl(string name, int version) =>
        Services.Session?.ResourceUrls.Find(resource => resource.Name == name && resource.Version == version)?.Url;
}
