/*
 * Holds the numbers with which ClanBook and ClanCodes mark their refusals of club actions.
 */
namespace Zarn.League.Clans;

/// <summary>Error codes of the backend for clubs.</summary>
internal static class ClanErrors
{
    public const int NameMissing = 1000;
    public const int NameTaken = 1001;
    public const int PrivacyMissing = 1002;
    public const int OwnerMissing = 1003;
    public const int NotOwner = 1005;
    public const int NotMember = 1006;
    public const int NotFound = 1007;
    public const int PageTooSmall = 1008;
    public const int PageTooBig = 1009;
    public const int OffsetTooSmall = 1010;
    /// <summary>
    /// ClanBook.Checked gets this or the next one from its caller, for refusals that have no code
    /// of their own: 9001 when founding, 9002 when editing.
    /// </summary>
    public const int NotCreated = 9001;
    public const int NotUpdated = 9002;
    public const int NoRoom = 9005;
    public const int InClanAlready = 9010;
    public const int NoCode = 9011;
    public const int CodeExpired = 9012;
    public const int Offensive = 7939;
}
