/*
 * Builds the lookup of privileges by id, whose result comes from the answer's "Privileges" member.
 */
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>The player's privileges.</summary>
public sealed class PlayerPrivilegesClient : PlatformClient
{
    internal PlayerPrivilegesClient(ServicesClient services) : base("playerPrivilegesNext", RequestType.Privilege, services)
    {
    }

    /// <summary>
    /// PrivilegeInfo.IsGranted tells whether the player has it, and ReasonId the sanction's reason.
    /// </summary>
    public ServicesRequest<Dictionary<Guid, PrivilegeInfo>> RequestPlayerPrivileges(IReadOnlyList<Guid> privilegeIds) =>
        ReadMember<Dictionary<Guid, PrivilegeInfo>>("Privileges", "requestPlayerPrivileges", new { PrivilegeIds = privilegeIds });
}
