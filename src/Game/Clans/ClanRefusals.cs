using System.Collections.Frozen;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Clans;

/// <summary>
/// What the league's error numbers mean for each action: 10259 is sent to a manager who can't join, and to the captain who invites that
/// manager. Numbers with the same meaning everywhere aren't listed.
/// </summary>
internal static class ClanRefusals
{
    public static readonly FrozenDictionary<int, FeatureClanCode> Creating = new Dictionary<int, FeatureClanCode>
    {
        [(int)CustomErrorClanCode.ClanNameRequired] = FeatureClanCode.CreateClanNameMissing,
        [(int)CustomErrorClanCode.ClanNameUnique] = FeatureClanCode.CreateClanDuplicateName,
        [(int)CustomErrorClanCode.AlreadyClanMember] = FeatureClanCode.CreateClanAlreadyInClan,
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<int, FeatureClanCode> Updating = new Dictionary<int, FeatureClanCode>
    {
        [(int)CustomErrorClanCode.ClanNameRequired] = FeatureClanCode.UpdateClanNameMissing,
        [(int)CustomErrorClanCode.NotClanOwner] = FeatureClanCode.UpdateClanNotOwner,
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<int, FeatureClanCode> Deleting = new Dictionary<int, FeatureClanCode>
    {
        [(int)CustomErrorClanCode.NotClanOwner] = FeatureClanCode.DeleteClanNotOwner,
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<int, FeatureClanCode> HandingOver = new Dictionary<int, FeatureClanCode>
    {
        [(int)CustomErrorClanCode.NotClanOwner] = FeatureClanCode.ChangeOwnerNotOwner,
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<int, FeatureClanCode> UsingCode = new Dictionary<int, FeatureClanCode>
    {
        [(int)CustomErrorClanCode.NotClanOwner] = FeatureClanCode.ClanCodeNotOwner,
        [(int)CustomErrorClanCode.NotClanMember] = FeatureClanCode.ClanCodeNotMember,
        [(int)CustomErrorClanCode.ClanNotFound] = FeatureClanCode.ClanCodeClanNotFound,
        [(int)CustomErrorClanCode.AddClanMembersError] = FeatureClanCode.ClanCodeClanFull,
        [(int)CustomErrorClanCode.AlreadyClanMember] = FeatureClanCode.ClanCodeAlreadyInClan,
        [(int)CustomErrorClanCode.ClanCodeNotFound] = FeatureClanCode.ClanCodeNotFound,
        [(int)CustomErrorClanCode.ClanCodeExpired] = FeatureClanCode.ClanCodeExpired,
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<int, FeatureClanCode> Inviting = new Dictionary<int, FeatureClanCode>
    {
        [ErrorDetails.GroupHasTooManyPending] = FeatureClanCode.SendInvitationMaxPendingForClan,
        [ErrorDetails.ProfileHasTooManyPending] = FeatureClanCode.SendInvitationMaxPendingForProfile,
        [ErrorDetails.AlreadyInGroup] = FeatureClanCode.SendInvitationAlreadyInClan,
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<int, FeatureClanCode> AcceptingInvitation = new Dictionary<int, FeatureClanCode>
    {
        [ErrorDetails.GroupFull] = FeatureClanCode.AcceptInvitationClanFull,
        [ErrorDetails.GroupGone] = FeatureClanCode.AcceptInvitationClanNotFound,
        [ErrorDetails.AlreadyInGroup] = FeatureClanCode.AcceptInvitationAlreadyInClan,
        [ErrorDetails.InvitationExpired] = FeatureClanCode.AcceptInvitationExpired,
    }.ToFrozenDictionary();

    public static readonly FrozenDictionary<int, FeatureClanCode> Asking = new Dictionary<int, FeatureClanCode>
    {
        [ErrorDetails.Forbidden] = FeatureClanCode.SendJoinRequestClosed,
        [ErrorDetails.GroupHasTooManyPending] = FeatureClanCode.SendJoinRequestMaxPendingForClan,
        [ErrorDetails.ProfileHasTooManyPending] = FeatureClanCode.SendJoinRequestMaxPendingForProfile,
        [ErrorDetails.AlreadyInGroup] = FeatureClanCode.SendJoinRequestAlreadyInClan,
    }.ToFrozenDictionary();

    /// <summary>For the captain's answer to a request. It may be gone: the manager has joined another club or has withdrawn it.</summary>
    public static readonly FrozenDictionary<int, FeatureClanCode> AnsweringRequest = new Dictionary<int, FeatureClanCode>
    {
        [ErrorDetails.GroupFull] = FeatureClanCode.AcceptJoinRequestClanFull,
        [ErrorDetails.GroupGone] = FeatureClanCode.AcceptJoinRequestExpired,
        [ErrorDetails.InvitationExpired] = FeatureClanCode.AcceptJoinRequestExpired,
    }.ToFrozenDictionary();

    /// <summary>Replaces the step of a refusal by the one that says what it means for this action. Unlisted ones stay as they are.</summary>
    public static async Task<OnlineAsyncResult<T>> Explain<T>(this Task<OnlineAsyncResult<T>> sent, IReadOnlyDictionary<int, FeatureClanCode> meanings) where T : notnull
    {
        OnlineAsyncResult<T> answer = await sent;
        if (meanings == UsingCode && answer.Error is { Platform: PlatformCode.Zarn } unknown && IsNoCode(unknown.PlatformSpecificCode, unknown.StatusSpecificCode))
        {
            Logger.WarningLocal(LogCategory.Clans, "Unknown custom error code: {0}. Please ask a dev to add it to the enum ({1}).",
                unknown.PlatformSpecificCode, nameof(CustomErrorClanCode));
        }
        return answer.Error is { IsSilence: false } refusal && meanings.TryGetValue(refusal.PlatformSpecificCode, out FeatureClanCode meaning)
            ? ServiceError.CreateZarnError(FeatureCode.Clan, meaning, refusal.PlatformSpecificCode, refusal.StatusSpecificCode)
            : answer;
    }

    /// <summary>Whether a service has refused with a number that this version doesn't know. One without a meaning of its own repeats the status.</summary>
    private static bool IsNoCode(int number, int status) => status != 0 && number != 0 && number != status && !Enum.IsDefined((CustomErrorClanCode)number);

    /// <summary>Whether the league has refused an answer because the invitation or request no longer exists.</summary>
    public static bool IsOver(this Code? refusal) => refusal is { IsSilence: false, PlatformSpecificCode: ErrorDetails.GroupGone or ErrorDetails.InvitationExpired };
}
