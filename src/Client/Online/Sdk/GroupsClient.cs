using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Groups of players and their members.</summary>
public sealed class GroupsClient : PlatformClient
{
    internal GroupsClient(ServicesClient services) : base("groups", RequestType.Group, services)
    {
    }

    public ServicesRequest<List<GroupTypeInfo>> SearchGroupTypes(IReadOnlyList<string> tags) =>
        ReadMember<List<GroupTypeInfo>>("GroupTypes", "searchGroupTypes", new { Services.SpaceId, Tags = tags });

    /// <summary>The groups of a kind to which a player belongs. It needn't be the current player.</summary>
    public ServicesRequest<List<GroupInfo>> SearchGroups(Guid profileId, Guid groupTypeId) =>
        ReadMember<List<GroupInfo>>("Groups", "searchGroups", new { ProfileId = profileId, Services.SpaceId, GroupTypeId = groupTypeId });

    public ServicesRequest<List<GroupMember>> RequestGroupMembers(Guid groupId) =>
        ReadMember<List<GroupMember>>("Members", "requestGroupMembers", new { GroupId = groupId });

    /// <summary>Removes members, or the player himself. The answer lists those who couldn't be removed.</summary>
    public ServicesRequest<List<MemberRemovalError>> RemoveGroupMembers(Guid groupId, IReadOnlyList<Guid> profileIds) =>
        WriteMember<List<MemberRemovalError>>("Errors", "removeGroupMembers", new { GroupId = groupId, ProfileIds = profileIds });
}
