/*
 * Turns an error code into the text a player reads, going from the widest causes to the narrowest.
 * A full disk, a busy queue and a missing answer are ruled out first, whatever the player was
 * doing. Then the step that failed is looked up in one table and, for clubs alone, the platform's
 * number in a second; a code that neither table knows gets the general text. Both tables are built
 * once, when the class is first used, and are only read afterwards.
 */
using System.Collections.Frozen;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Localisation;

/// <summary>The texts that players read when something has failed.</summary>
public static class ErrorTexts
{
    /// <summary>
    /// The key type is Enum so that steps of different features can share one table. Boxed enums
    /// are equal only if both type and value match, so a profile step and a club step with the same
    /// number stay apart. Rows are set through the indexer: a repeated key doesn't throw, the later
    /// row silently wins.
    /// </summary>
    private static readonly FrozenDictionary<Enum, TextData> _texts = new Dictionary<Enum, TextData>
    {
        [FeatureProfileCode.UpdatePersonaNameInvalidCaracters] = Texts.Error_Unsupported_Characters,
        [FeatureProfileCode.UpdatePersonaNameModeration] = Texts.Name_Invalid_Error,
        [FeatureProfileCode.UpdatePersonaNameTaken] = Texts.Name_Already_Taken_Error,

        [FeatureClanCode.CreateClanNameMissing] = Texts.Error_ClubCodeNameEmpty,
        [FeatureClanCode.UpdateClanNameMissing] = Texts.Error_ClubCodeNameEmpty,
        [FeatureClanCode.CreateClanDuplicateName] = Texts.Club_ClubNameExists,
        [FeatureClanCode.CreateClanAlreadyInClan] = Texts.Error_ClubCodeAlreadyInClan,
        [FeatureClanCode.UnsupportedCharacter] = Texts.Error_Unsupported_Characters,

        [FeatureClanCode.DeleteClanNoClan] = Texts.Error_ClubCodeNoClan,
        [FeatureClanCode.UpdateClanNoClan] = Texts.Error_ClubCodeNoClan,
        [FeatureClanCode.LeaveClanNoClan] = Texts.Error_ClubCodeNoClan,
        [FeatureClanCode.LeaveClanOwnerCannotLeave] = Texts.Error_ClubCaptainCannotLeave,
        [FeatureClanCode.KickMemberNoClan] = Texts.Error_ClubCodeNoClan,
        [FeatureClanCode.ChangeOwnerNoClan] = Texts.Error_ClubCodeNoClan,
        [FeatureClanCode.SendInvitationNoClan] = Texts.Error_ClubCodeNoClan,
        [FeatureClanCode.AcceptJoinRequestNoClan] = Texts.Error_ClubCodeNoClan,
        [FeatureClanCode.DeclineJoinRequestNoClan] = Texts.Error_ClubCodeNoClan,

        [FeatureClanCode.DeleteClanNotOwner] = Texts.Error_ClubCodeNotOwner,
        [FeatureClanCode.UpdateClanNotOwner] = Texts.Error_ClubCodeNotOwner,
        [FeatureClanCode.KickMemberNotOwner] = Texts.Error_ClubCodeNotOwner,
        [FeatureClanCode.ChangeOwnerNotOwner] = Texts.Error_ClubCodeNotOwner,
        [FeatureClanCode.SendInvitationNotOwner] = Texts.Error_ClubCodeNotOwner,
        [FeatureClanCode.AcceptJoinRequestNotOwner] = Texts.Error_ClubCodeNotOwner,
        [FeatureClanCode.DeclineJoinRequestNotOwner] = Texts.Error_ClubCodeNotOwner,
        [FeatureClanCode.ClanCodeNotOwner] = Texts.Error_ClubCodeNotOwner,

        [FeatureClanCode.SendInvitationCannotSelfInvite] = Texts.Error_ClubCodeCannotSelfInvite,
        [FeatureClanCode.SendInvitationAlreadyInClan] = Texts.Error_ClubCodePersonAlreadyInClan,
        [FeatureClanCode.SendInvitationMaxPendingForProfile] = Texts.Error_ClubCodeMaxInvitationForManager,
        [FeatureClanCode.SendInvitationMaxPendingForClan] = Texts.Error_ClubCodeMaxInvitationForClan,

        [FeatureClanCode.AcceptInvitationAlreadyInClan] = Texts.Error_ClubCodeAlreadyInClan,
        [FeatureClanCode.SendJoinRequestAlreadyInClan] = Texts.Error_ClubCodeAlreadyInClan,
        [FeatureClanCode.ClanCodeAlreadyInClan] = Texts.Error_ClubCodeAlreadyInClan,
        [FeatureClanCode.AcceptInvitationClanFull] = Texts.Error_ClubCodeClanFull,
        [FeatureClanCode.AcceptJoinRequestClanFull] = Texts.Error_ClubCodeClanFull,
        [FeatureClanCode.ClanCodeClanFull] = Texts.Error_ClubCodeClanFull,
        [FeatureClanCode.AcceptInvitationExpired] = Texts.Error_ClubInvitationExpired,
        [FeatureClanCode.AcceptJoinRequestExpired] = Texts.Club_JoinRequest_Cancelled,
        [FeatureClanCode.SendJoinRequestMaxPendingForProfile] = Texts.Error_ClubTooManyOwnRequests,
        [FeatureClanCode.SendJoinRequestMaxPendingForClan] = Texts.Error_ClubTooManyRequests,
        [FeatureClanCode.AcceptInvitationClanNotFound] = Texts.Error_ClubCodeClubDeleted,
        [FeatureClanCode.SendJoinRequestClosed] = Texts.Error_ClubByInvitation,
        [FeatureClanCode.ClanCodeClanNotFound] = Texts.Error_ClubCodeClubDeleted,
        [FeatureClanCode.ClanCodeNotFound] = Texts.Error_ClubCodeClanNotFound,
        [FeatureClanCode.ClanCodeNotMember] = Texts.Error_ClubCodeNoClan,
        [FeatureClanCode.ClanCodeExpired] = Texts.Error_ClubCodeExpired,
    }.ToFrozenDictionary();

    /// <summary>The league's errors about clubs that mean the same whatever the player wanted.</summary>
    private static readonly FrozenDictionary<int, TextData> _clanTexts = new Dictionary<int, TextData>()
    {
        [ErrorDetails.NameNotAllowed] = Texts.Name_Invalid_Error,
        [(int)CustomErrorClanCode.ClanNameUnique] = Texts.Club_ClubNameExists,
        [(int)CustomErrorClanCode.NotClanOwner] = Texts.Error_ClubCodeNotOwner,
        [(int)CustomErrorClanCode.NotClanMember] = Texts.Drop_SingleManagerOut,
        [(int)CustomErrorClanCode.ClanNotFound] = Texts.Error_ClubCodeClubDeleted,
        [ErrorDetails.GroupFull] = Texts.Error_ClubCodeClanFull,
        [ErrorDetails.GroupGone] = Texts.Error_ClubCodeClubDeleted,
        [ErrorDetails.NotGroupMember] = Texts.Drop_SingleManagerOut,
    }.ToFrozenDictionary();

    /// <summary>The text for an error, without its code. Most errors share a general text.</summary>
    public static TextData GetErrorCodeDescription(Code code)
    {
        // Must stay ahead of the tables. The check looks at the platform's number alone, so a club
        // step that has its own row still gets the disk text when the disk is full.
        if (IsDiskFull(code))
            return Texts.StartFailed_DiskFull;
        // Here the code itself is compared, not its step or number, and the answer is settled
        // before either table is asked.
        if (code == InTurn.Busy)
            return Texts.OnItsWay_Another;
        // Also ahead of the tables, since a row for the step would otherwise name a reason
        // although no answer came.
        if (code.IsSilence)
            return Texts.Error_NoAnswer;
        // The step wins over the number, as it tells what the player tried. With the step
        // ClanCodeNotMember the result is Error_ClubCodeNoClan, even if the number is
        // NotClanMember; with an unlisted step in the Clan feature that number gives
        // Drop_SingleManagerOut. The feature is checked first because the second table's keys are
        // plain integers, which don't say which feature they belong to.
        if (_texts.TryGetValue(code.Step, out TextData text) || (code.Feature == FeatureCode.Clan && _clanTexts.TryGetValue(code.PlatformSpecificCode, out text)))
            return text;
        // A new step without a row compiles and ends here, so a missing row shows up only as this
        // general text.
        return Texts.Generic_Error;
    }

    /// <summary>Whether the disk is full. Everything fails until the player makes room, so no other text would help.</summary>
    public static bool IsDiskFull(Code code) => code.PlatformSpecificCode == ErrorDetails.DiskFull;
}
