/*
 * Builds one picture of the player's standing out of several league answers. Read finds the group
 * type that stands for clubs, then searches for the player's group of that type. If there is one,
 * ReadClan gathers its settings, members and join requests; otherwise ReadWaysIn gathers the
 * player's invitations and own requests. Both use ReadPages for lists that come in pages. The
 * first error found is returned in place of a result, so a caller gets a whole standing or none.
 */
using System.Text.Json;
using Zarn.Clans.Invitations;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Clans;

/// <summary>Reads the player's club, invitations and requests from the league, which stores a club as a group of players.</summary>
internal sealed class ClanReader(OnlineSDK online)
{
    private const string GroupTypeTag = "clan";
    /// <summary>
    /// Both the limit sent with a page request and the mark by which ReadPages knows the last page,
    /// so the two must stay equal.
    /// </summary>
    private const int PageSize = 50;
    private const uint UsualClanSize = 10;

    private static readonly OnlineCall _ask = new(FeatureCode.Clan, FeatureClanCode.GenericError, LogCategory.Clans) { FailureLevel = LogLevel.Warning };
    private static readonly OnlineCall _askType = _ask with { Cache = new OnlineCache(ECacheName.ClanGroupType) { Type = ECacheType.Global } };

    /// <summary>
    /// Set by the first Read that finds a type and kept from then on, so later reads skip that
    /// search. Until then MaxClanSize gives UsualClanSize. A failed or empty search leaves it null,
    /// and the next Read searches again.
    /// </summary>
    private GroupTypeInfo? _type;

    /// <summary>How many managers fit into a club.</summary>
    public int MaxClanSize => (int)(_type?.Limits.MaximumMembers ?? UsualClanSize);

    /// <summary>Reads everything together; fails if any part of it does.</summary>
    public async Task<OnlineAsyncResult<ClanStanding>> Read(CancellationToken cancellationToken)
    {
        if (_type is null)
        {
            OnlineAsyncResult<List<GroupTypeInfo>> types = await online.Send(online.Services.Groups.SearchGroupTypes([GroupTypeTag]), _askType, cancellationToken);
            if (types.Failed)
                return types.Error;
            if (types.Result.Count == 0)
                return Fail(FeatureClanCode.GroupTypeNotFound);
            _type = types.Result[0];
        }
        OnlineAsyncResult<List<GroupInfo>> groups = await online.Send(online.Services.Groups.SearchGroups(online.ProfileId, _type.GroupTypeId), _ask, cancellationToken);
        if (groups.Failed)
            return groups.Error;
        // Only the first group counts, even if the league returns several.
        return groups.Result.Count > 0 ? await ReadClan(groups.Result[0], cancellationToken) : await ReadWaysIn(_type.GroupTypeId, cancellationToken);
    }

    private async Task<OnlineAsyncResult<ClanStanding>> ReadClan(GroupInfo group, CancellationToken cancellationToken)
    {
        // All three requests start before the first await, so they overlap instead of adding up
        // their waiting times.
        Task<OnlineAsyncResult<JoinRequestsConfig>> asksAccess = online.Send(online.Services.GroupsInvitations.RequestConfigInfo(group.GroupId), _ask, cancellationToken);
        Task<OnlineAsyncResult<List<GroupMember>>> asksMembers = online.Send(online.Services.Groups.RequestGroupMembers(group.GroupId), _ask, cancellationToken);
        Task<OnlineAsyncResult<List<PendingJoinRequest>>> asksRequests = ReadPages<PendingJoinRequests, PendingJoinRequest>(
            online.Urls.Resource("groupsInvitationsJoinRequests", 1)?.Replace("{groupId}", $"{group.GroupId}", StringComparison.Ordinal) + "?", static page => page.JoinRequests, cancellationToken);
        OnlineAsyncResult<JoinRequestsConfig> access = await asksAccess;
        OnlineAsyncResult<List<GroupMember>> members = await asksMembers;
        OnlineAsyncResult<List<PendingJoinRequest>> requests = await asksRequests;
        // Checked only after all three have ended, so none is left running. If several failed, the
        // error of the earliest in this order is returned. Past this point each Result is set,
        // which the "!" below relies on.
        if ((access.Error ?? members.Error ?? requests.Error) is { } failure)
            return failure;
        // An unreadable description fails the whole read, so that the player isn't taken for
        // somebody without a club.
        if (ReadLook(group) is not { } look)
            return Fail(FeatureClanCode.GenericError);
        // The members' ChestScore isn't filled in here and stays 0.
        return new ClanStanding
        {
            Clan = OwnClan.Of(new ClanData
            {
                Id = group.GroupId,
                OwnerId = group.OwnerId,
                Name = look.Name,
                Description = look.Description,
                Logo = look.Logo,
                BackgroundColor = look.BackgroundColor,
                DisplayNamePlate = look.DisplayNamePlate,
                PrivacyType = PrivacyOf(access.Result!),
                Members = [.. members.Result!.Select(static member => new ClanMember { ProfileId = member.ProfileId, AddedAt = member.AddedAt })],
                CreatedAt = group.CreatedAt,
                LastModifiedAt = group.LastModifiedAt,
                Revision = group.Revision,
            }),
            Requests = requests.Result!,
        };
    }

    private async Task<OnlineAsyncResult<ClanStanding>> ReadWaysIn(Guid groupType, CancellationToken cancellationToken)
    {
        string query = $"?spaceId={online.Urls.SpaceId}&groupTypeId={groupType}&";
        // Started but not awaited yet, so that it overlaps with the next request.
        Task<OnlineAsyncResult<List<ProfilePendingInvitation>>> asksInvitations = ReadPages<ProfilePendingInvitations, ProfilePendingInvitation>(
            online.Urls.Resource("groupsInvitationsProfileInvites", 1) + query, static page => page.Invitations, cancellationToken);
        OnlineAsyncResult<List<PendingJoinRequest>> requests = await ReadPages<PendingJoinRequests, PendingJoinRequest>(
            online.Urls.Resource("groupsInvitationsProfileJoinRequests", 1) + query, static page => page.JoinRequests, cancellationToken);
        OnlineAsyncResult<List<ProfilePendingInvitation>> invitations = await asksInvitations;
        if ((invitations.Error ?? requests.Error) is { } failure)
            return failure;
        return new ClanStanding { Clan = OwnClan.None, Invitations = invitations.Result!, OwnRequests = requests.Result! };
    }

    /// <summary>
    /// The url must end in "?" or "&amp;", because the paging parameters are appended directly. The
    /// offset is the number of rows read so far: 120 rows take requests at 0, 50 and 100, and the
    /// last returns 20, which ends the loop. Exactly 50 rows take a second request, which returns
    /// none. If a page fails, the rows already read are dropped.
    /// </summary>
    private async Task<OnlineAsyncResult<List<T>>> ReadPages<TPage, T>(string url, Func<TPage, List<T>> rowsOf, CancellationToken cancellationToken) where TPage : class
    {
        List<T> all = [];
        while (true)
        {
            OnlineAsyncResult<TPage> page = await online.Send<TPage>(ZarnHttpRequest.Get($"{url}offset={all.Count}&limit={PageSize}"), _ask, cancellationToken);
            if (page.Failed)
                return page.Error;
            List<T> rows = rowsOf(page.Result);
            all.AddRange(rows);
            if (rows.Count < PageSize)
                return all;
        }
    }

    /// <summary>
    /// The order matters: without authorized requesters a club is closed, even if its validators
    /// include Automatic. With requesters, Automatic makes it public, and any other validators, or
    /// none, make it private.
    /// </summary>
    private static ClanPrivacyType PrivacyOf(JoinRequestsConfig access) =>
        access.AuthorizedRequesters.Count == 0 ? ClanPrivacyType.Closed
        : access.AuthorizedValidators.Contains(JoinRequestValidator.Automatic) ? ClanPrivacyType.Public
        : ClanPrivacyType.Private;

    private static ObjData? ReadLook(GroupInfo group)
    {
        try
        {
            // Keeps out a missing value or a JSON null, which would not end in a JsonException.
            if (group.Object.ValueKind == JsonValueKind.Object)
                return group.Object.Deserialize<ObjData>(JsonHelper.Options);
        }
        catch (JsonException)
        {
            // The caller reports the error, as for all other groups that can't be read.
        }
        // Reached both when the value isn't a JSON object and when its content doesn't fit
        // ObjData.
        Logger.WarningAll(LogCategory.Clans, "Error parsing GroupInfoToClanData {0} {1}", group.GroupId, group.Object);
        return null;
    }

    /// <summary>
    /// For failures found here rather than returned by a request. The code it reports and returns
    /// becomes the failed result of the calling method.
    /// </summary>
    private Code Fail(FeatureClanCode step)
    {
        Code failure = ServiceError.CreateZarnError(FeatureCode.Clan, step);
        online.ReportError(failure, LogCategory.Clans, LogLevel.Warning);
        return failure;
    }

    /// <summary>The part of a group that describes the club.</summary>
    private sealed record ObjData
    {
        /// <summary>
        /// Kept when the group's JSON has no name, so a missing name doesn't fail the read.
        /// </summary>
        public string Name { get; init; } = "Default Clan Name";

        public string Description { get; init; } = "";

        public string Logo { get; init; } = "";

        public string BackgroundColor { get; init; } = "";

        public bool DisplayNamePlate { get; init; }
    }
}
