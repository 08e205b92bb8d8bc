using System.Collections.Frozen;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Clans;

/// <summary>
/// What the league's numbers mean for what the player has wanted: 10259 is said to whoever can't join, and to the captain who invites such a
/// manager. Numbers that mean the same everywhere need no line here.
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

    /// <summary>Whoever has found another club, or thought better of it, has no request any more.</summary>
    public static readonly FrozenDictionary<int, FeatureClanCode> AnsweringRequest = new Dictionary<int, FeatureClanCode>
    {
        [ErrorDetails.GroupFull] = FeatureClanCode.AcceptJoinRequestClanFull,
        [ErrorDetails.GroupGone] = FeatureClanCode.AcceptJoinRequestExpired,
        [ErrorDetails.InvitationExpired] = FeatureClanCode.AcceptJoinRequestExpired,
    }.ToFrozenDictionary();

    /// <summary>A refusal whose step says what it means here. One that isn't listed stays as it is.</summary>
    public static async Task<OnlineAsyncResult<T>> Explain<T>(this Task<OnlineAsyncResult<T>> sent, IReadOnlyDictionary<int, FeatureClanCode> meanings) where T : notnull
    {
        OnlineAsyncResult<T> answer = await sent;
        return answer.Error is { IsSilence: false } refusal && meanings.TryGetValue(refusal.PlatformSpecificCode, out FeatureClanCode meaning)
            ? ServiceError.CreateZarnError(FeatureCode.Clan, meaning, refusal.PlatformSpecificCode, refusal.StatusSpecificCode)
            : answer;
    }

    /// <summary>Whether the invitation or the request was gone before anybody answered it.</summary>
    public static bool IsOver(this Code? refusal) => refusal is { IsSilence: false, PlatformSpecificCode: ErrorDetails.GroupGone or ErrorDetails.InvitationExpired };
}
