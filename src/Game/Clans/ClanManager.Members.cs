using System.Runtime.CompilerServices;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Clans;

// Joining and leaving clubs, and the captain's power over members.
internal sealed partial class ClanManager
{
    private const string KickedOut = "CLAN_KICKED_OUT", OwnerChanged = "CLAN_CHANGE_OWNER", Deleted = "CLAN_DELETED";

    /// <summary>How long to wait for the club's data after joining, before the player goes on without it.</summary>
    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(10);

    private static readonly OnlineCall _leave = Call(FeatureClanCode.LeaveClan);
    private static readonly OnlineCall _kick = Call(FeatureClanCode.KickMember);
    private static readonly OnlineCall _join = Call(FeatureClanCode.GenericError);

    private GroupsInvitationsClient Invitations => _online.Services.GroupsInvitations;

    public Task<OnlineAsyncResult<OwnClan>> LeaveClan()
    {
        if (_clan.Value.Clan is not { } clan)
            return Refuse<OwnClan>(FeatureClanCode.LeaveClanNoClan);
        if (IsSelf(clan.OwnerId))
            return Refuse<OwnClan>(FeatureClanCode.LeaveClanOwnerCannotLeave);
        return _errands.Run([clan.Id], async errand =>
        {
            OnlineAsyncResult<List<MemberRemovalError>> left = await errand.Send(_online.Services.Groups.RemoveGroupMembers(clan.Id, [_online.ProfileId]), _leave);
            // A player who isn't in the club any more has already left, so that refusal is no failure.
            if (left.Failed && left.Error.PlatformSpecificCode != ErrorDetails.NotGroupMember)
                return left.Error;
            if (left.Result is [{ ErrorCode: var reason }, ..])
                return await Refuse<OwnClan>(FeatureClanCode.LeaveClan, reason);
            if (left.IsSuccess)
                Track(clan, "member leaved club", $"{_online.ProfileId}");
            return After(() => LoseClan(clan.Id));
        });
    }

    public Task<OnlineAsyncResult<OwnClan>> KickMember(Guid profileId) => Lead(FeatureClanCode.KickMemberNoClan, FeatureClanCode.KickMemberNotOwner, [profileId], async (errand, clan) =>
    {
        OnlineAsyncResult<List<MemberRemovalError>> removed = await errand.Send(_online.Services.Groups.RemoveGroupMembers(clan.Id, [profileId]), _kick);
        if (removed.Failed)
            return removed.Error;
        int reason = removed.Result.Count > 0 ? removed.Result[0].ErrorCode : 0;
        if (reason is 0 or ErrorDetails.NotGroupMember)
            After(() => ChangeClan(clan.Id, known => known with { Members = [.. known.Members.Where(member => member.ProfileId != profileId)] }));
        if (reason != 0)
            return await Refuse<OwnClan>(FeatureClanCode.KickMember, reason);
        Track(clan, "member removed", $"{profileId}");
        Background.Observe(Tell(KickedOut, clan, profileId));
        return _clan.Value;
    });

    public Task<OnlineAsyncResult<OwnClan>> SendInvitation(Guid profileId) => IsSelf(profileId)
        ? Refuse<OwnClan>(FeatureClanCode.SendInvitationCannotSelfInvite)
        : Lead(FeatureClanCode.SendInvitationNoClan, FeatureClanCode.SendInvitationNotOwner, [profileId], async (errand, clan) =>
        {
            OnlineAsyncResult<PendingUntil> sent = await errand.Send(Invitations.SendInvitation(clan.Id, profileId), _join).Explain(ClanRefusals.Inviting);
            return sent.Failed ? sent.Error : _clan.Value;
        });

    public Task<OnlineAsyncResult<OwnClan>> AcceptInvitation(Guid clanId) => Join(clanId, FeatureClanCode.AcceptInvitationAlreadyInClan, async errand =>
    {
        OnlineAsyncResult<EmptyResult> accepted = await errand.Send(
            Invitations.AcceptInvitation(clanId), _join, async () => await LookForClan() is null ? null : new EmptyResult()).Explain(ClanRefusals.AcceptingInvitation);
        if (accepted.Error.IsOver())
            ForgetInvitation(clanId);
        return accepted;
    });

    public Task<OnlineAsyncResult<OwnClan>> DeclineInvitation(Guid clanId) => _errands.Run([clanId], async errand =>
    {
        OnlineAsyncResult<EmptyResult> declined = await errand.Send(Invitations.DeclineInvitation(clanId), _join);
        return declined.IsSuccess || declined.Error.IsOver() ? After(() => ForgetInvitation(clanId)) : declined.Error;
    });

    public Task<OnlineAsyncResult<OwnClan>> SendJoinRequest(Guid clanId) => Join(clanId, FeatureClanCode.SendJoinRequestAlreadyInClan, errand =>
    {
        return errand.Send(Invitations.SendJoinRequest(clanId), _join, FindSent).Explain(ClanRefusals.Asking);

        // A private club doesn't let the player in yet, but it has his request.
        async Task<PendingUntil?> FindSent() =>
            await LookForClan() is not null || _ownRequests.Value.Any(request => request.GroupId == clanId) ? new PendingUntil() : null;
    });

    public Task<OnlineAsyncResult<OwnClan>> CancelJoinRequest(Guid clanId) => _errands.Run([clanId], async errand =>
    {
        OnlineAsyncResult<EmptyResult> cancelled = await errand.Send(Invitations.CancelJoinRequest(clanId), _join);
        return cancelled.IsSuccess || cancelled.Error.IsOver()
            ? After(() => Replace(_ownRequests, [.. _ownRequests.Value.Where(request => request.GroupId != clanId)]))
            : cancelled.Error;
    });

    public Task<OnlineAsyncResult<OwnClan>> AcceptJoinRequest(Guid profileId) =>
        Lead(FeatureClanCode.AcceptJoinRequestNoClan, FeatureClanCode.AcceptJoinRequestNotOwner, [profileId], async (errand, clan) =>
        {
            OnlineAsyncResult<EmptyResult> accepted = await errand.Send(Invitations.AcceptJoinRequest(clan.Id, profileId), _join).Explain(ClanRefusals.AnsweringRequest);
            if (accepted.IsSuccess || accepted.Error.IsOver())
                After(() => ForgetRequest(profileId));
            if (accepted.Failed)
                return accepted.Error;
            // The league's notice may have come first, with the new member.
            ChangeClan(clan.Id, known => known.Members.Exists(member => member.ProfileId == profileId)
                ? known
                : known with { Members = [.. known.Members, new ClanMember { ProfileId = profileId, AddedAt = _clock.UtcNow }] });
            return _clan.Value;
        });

    public Task<OnlineAsyncResult<OwnClan>> DeclineJoinRequest(Guid profileId) =>
        Lead(FeatureClanCode.DeclineJoinRequestNoClan, FeatureClanCode.DeclineJoinRequestNotOwner, [profileId], async (errand, clan) =>
        {
            OnlineAsyncResult<EmptyResult> declined = await errand.Send(Invitations.DeclineJoinRequest(clan.Id, profileId), _join).Explain(ClanRefusals.AnsweringRequest);
            if (declined.IsSuccess || declined.Error.IsOver())
                After(() => ForgetRequest(profileId));
            // A request that has run out is gone, as the captain wanted.
            return declined.IsSuccess || declined.Error.PlatformSpecificCode == ErrorDetails.InvitationExpired ? _clan.Value : declined.Error;
        });

    /// <summary>Runs an errand that may bring the player into a club. If they have stopped waiting for it by then, they are told.</summary>
    private Task<OnlineAsyncResult<OwnClan>> Enter(
        IReadOnlyCollection<Guid> about, ClanNewsKind news, Func<Errand, Task<OnlineAsyncResult<OwnClan>>> enter, [CallerMemberName] string what = "") =>
        _errands.Run(about, async errand =>
        {
            OnlineAsyncResult<OwnClan> entered = await enter(errand);
            if (errand.IsOnItsWay && entered.Result?.Clan is { } clan)
                Background.Observe(Announce(new ClanNews(news, ClanNotification.Of(clan, _online.ProfileId))));
            return entered;
        }, what);

    /// <summary>
    /// Finds out whether the league has let the player in although its answer was lost. Returns the club that is known by now. It doesn't wait
    /// for a newer answer, because the player would wait with it, and the errand looks again by itself.
    /// </summary>
    private Task<ClanData?> LookForClan()
    {
        Refresh();
        return Task.FromResult(_clan.Value.Clan);
    }

    /// <summary>
    /// Joins a club, or asks to join it. The answer doesn't say which of the two has happened, so the player's club and requests are read
    /// anew.
    /// </summary>
    private Task<OnlineAsyncResult<OwnClan>> Join<T>(
        Guid clanId, FeatureClanCode alreadyInClan, Func<Errand, Task<OnlineAsyncResult<T>>> ask, [CallerMemberName] string what = "") where T : class =>
        _clan.Value.IsMember ? Refuse<OwnClan>(alreadyInClan) : Enter([clanId], ClanNewsKind.LetIn, async errand =>
        {
            // A club may decline more than once.
            _shown.RemoveAll(news => news.Clan.ClanId == clanId);
            OnlineAsyncResult<T> answer = await ask(errand);
            if (answer.Failed)
            {
                // The refusal shows that the cached club is out of date.
                _cache.RevokeCache(CacheOf(clanId));
                return answer.Error;
            }
            Refresh();
            // Another errand may begin the next reading before this one goes on.
            Task refreshing = _refreshing;
            // Who was found in the club needn't wait for another answer.
            if (!_clan.Value.IsMember && await Task.WhenAny(refreshing, Task.Delay(_longestWait, Time.Provider, _leaving.Token)) != refreshing)
            {
                Become(OwnClan.Unknown);
                errand.TakeLonger(ServiceError.CreateZarnError(FeatureCode.Clan, FeatureClanCode.GenericError, isSilence: true));
                await refreshing;
            }
            return _clan.Value;
        }, what);

    private void ForgetInvitation(Guid clanId) => Replace(_invitations, [.. _invitations.Value.Where(invitation => invitation.GroupId != clanId)]);

    private void ForgetRequest(Guid profileId) => Replace(_requests, [.. _requests.Value.Where(request => request.RequesterProfileId != profileId)]);

    /// <summary>
    /// Sends members a notice about what the player has done as their captain. Their games learn the new state from the league; this is only
    /// for the text that they show.
    /// </summary>
    private Task Tell(string what, ClanData clan, params IReadOnlyList<Guid> members) => Task.WhenAll(members.Select(member => _notices.SendNotification(member, what, ClanNotification.Of(clan, member), _leaving.Token)));
}
