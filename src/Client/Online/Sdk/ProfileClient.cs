/*
 * Builds one request that looks up several players' profiles by their ids, and takes the result
 * from the "Profiles" member of the answer.
 */
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Players' profiles on the services platform.</summary>
public sealed class ProfileClient : PlatformClient
{
    internal ProfileClient(ServicesClient services) : base("profile", RequestType.Profile, services)
    {
    }

    public ServicesRequest<Dictionary<Guid, PlatformProfile>> RequestProfiles(IReadOnlyList<Guid> profileIds) =>
        ReadMember<Dictionary<Guid, PlatformProfile>>("Profiles", "requestProfiles", new { ProfileIds = profileIds });
}
