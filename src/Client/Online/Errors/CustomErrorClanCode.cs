/*
 * Names the club service's own error numbers, in one run from 1000 and one from 9000, which all
 * fit the 16 bits that Code keeps for such a number.
 */
namespace Zarn.Online.Errors;

/// <summary>The error codes of the club service.</summary>
public enum CustomErrorClanCode
{
    ClanNameRequired = 1000,
    ClanNameUnique = 1001,
    ClanPrivacyTypeRequired = 1002,
    ClanOwnerIdRequired = 1003,
    SpaceIdMissmatch = 1004,
    NotClanOwner = 1005,
    NotClanMember = 1006,
    ClanNotFound = 1007,
    PageSizeTooSmall = 1008,
    PageSizeTooBig = 1009,
    OffsetToSmall = 1010,
    GetClanError = 9000,
    CreateClanError = 9001,
    UpdateClanError = 9002,
    DeleteClanError = 9003,
    GetClanMembersError = 9004,
    AddClanMembersError = 9005,
    RemoveClanMembersError = 9006,
    GetPrivacyConfigError = 9007,
    SetPrivacyConfigError = 9008,
    GetProfileGroupsError = 9009,
    /// <summary>
    /// From here on the names give a reason, not a failed operation as from 9000 to 9009, so the
    /// range alone doesn't tell the kind.
    /// </summary>
    AlreadyClanMember = 9010,
    ClanCodeNotFound = 9011,
    ClanCodeExpired = 9012,
}
