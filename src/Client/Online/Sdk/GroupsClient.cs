using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Groups of players and who belongs to them.</summary>
public sealed class GroupsClient : PlatformClient
{
    internal GroupsClient(ServicesClient services) : base("groups", RequestType.Group, services)
    {
    }

    public ServicesRequest<List<GroupTypeInfo>> SearchGroupTypes(IReadOnlyList<string> tags) =>
        ReadMember<List<GroupTypeInfo>>("GroupTypes", "searchGroupTypes", new { Services.SpaceId, Tags = tags });

    /// <summary>The groups of a kind that somebody belongs to, the player or anybody else.</summary>
    public ServicesRequest<List<GroupInfo>> SearchGroups(Guid profileId, Guid groupTypeId) =>
        ReadMember<List<GroupInfo>>("Groups", "searchGroups", new { ProfileId = profileId, Services.SpaceId, GroupTypeId = groupTypeId });

    public ServicesRequest<List<GroupMember>> RequestGroupMembers(Guid groupId) =>
        ReadMember<List<GroupMember>>("Members", "requestGroupMembers", new { GroupId = groupId });

    /// <summary>Removes members, or lets the player leave. The answer names those who could not be removed.</summary>
    public ServicesRequest<List<MemberRemovalError>> RemoveGroupMembers(Guid groupId, IReadOnlyList<Guid> profileIds) =>
        WriteMember<List<MemberRemovalError>>("Errors", "removeGroupMembers", new { GroupId = groupId, ProfileIds = profileIds });
}
