using System.Collections.Frozen;
using Zarn.Clans.Chests;
using Zarn.Clans.Invitations;
using Zarn.Core.Json;
using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Entities;
using Zarn.Online.Errors;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Online.Utils;

namespace Zarn.Clans;

/// <summary>
/// Keeps the player's club, invitations and requests as the league last sent them. A notice of the league only causes a new request, so it
/// doesn't matter in which order notices and answers come, or whether a notice was lost.
/// </summary>
internal sealed partial class ClanManager : IClanManager
{
    private const string GroupDeleted = "GroupDeleted";

    private static readonly string[] _groupNotices = ["GroupUpdated", "GroupOwnerUpdated", GroupDeleted, "MemberAdded", "MemberRemoved"];

    private static readonly string[] _invitationNotices =
    [
        "GroupUpdated", "InvitationSent", "InvitationAccepted", "InvitationDeclined", "InvitationCancelled", "InvitationExpired",
        "JoinRequestSent", "JoinRequestAccepted", "JoinRequestDeclined", "JoinRequestCancelled", "JoinRequestExpired",
    ];

    private static readonly FrozenDictionary<string, ClanNewsKind> _captainNotices = new Dictionary<string, ClanNewsKind>()
    {
        [KickedOut] = ClanNewsKind.KickedOut,
        [OwnerChanged] = ClanNewsKind.ChangeOwner,
        [Deleted] = ClanNewsKind.Deleted,
    }.ToFrozenDictionary();

    private static readonly FrozenDictionary<string, ClanNewsKind> _answers = new Dictionary<string, ClanNewsKind>()
    {
        ["JoinRequestAccepted"] = ClanNewsKind.LetIn,
        ["JoinRequestDeclined"] = ClanNewsKind.TurnedDown,
    }.ToFrozenDictionary();

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(1), TimeSpan.FromSeconds(15));

    private readonly OnlineSDK _online;
    private readonly Errands _errands;
    private readonly ServerTimeManager _clock;
    private readonly IFeatureSwitchesManager _switches;
    private readonly PlayerNotificationService _notices;
    private readonly CacheManager _cache;
    private readonly ClanReader _reader;
    private readonly ClanChests _chests;
    private readonly OneByOne _questions = new();
    private readonly CancellationTokenSource _leaving = new();
    private readonly Live<OwnClan> _clan = new(OwnClan.Unknown);
    private readonly Live<IReadOnlyList<ProfilePendingInvitation>> _invitations = new([]);
    private readonly Live<IReadOnlyList<PendingJoinRequest>> _ownRequests = new([]);
    private readonly Live<IReadOnlyList<PendingJoinRequest>> _requests = new([]);
    private readonly Live<IReadOnlyList<ClanNews>> _news = new([]);

    /// <summary>News that the player was told. They are kept while they are true, so that a repeated notice isn't shown again.</summary>
    private readonly List<ClanNews> _shown = [];

    /// <summary>Counts changes in the league. An answer to a request that was sent before the latest one is out of date.</summary>
    private int _changes = 1;

    /// <summary>The value of <see cref="_changes"/> for which the last answer holds.</summary>
    private int _known;
    private Task _refreshing = Task.CompletedTask;

    public ClanManager(
        OnlineSDK online, Errands errands, ServerTimeManager clock, IFeatureSwitchesManager switches, PlayerNotificationService notices, CacheManager cache,
        EntityManager entities, IWaitingClaims claims)
    {
        (_online, _errands, _clock, _switches, _notices, _cache) = (online, errands, clock, switches, notices, cache);
        _reader = new ClanReader(online);
        _chests = new ClanChests(online, entities, clock, claims, _clan);
    }

    public event Action<ProfilePendingInvitation>? OnNewInvitationNotification;

    public event Action<PendingJoinRequest>? OnNewJoinRequestNotification;

    /// <summary>Whether something has changed since the last answer.</summary>
    private bool IsBehind => _known != _changes && _switches.GetFeatureSwitch(FeatureSwitch.ClanV2);

    public ILive<OwnClan> Clan => _clan;

    public ILive<IReadOnlyList<ProfilePendingInvitation>> ProfilePendingInvitations => _invitations;

    public ILive<IReadOnlyList<PendingJoinRequest>> ProfilePendingJoinRequests => _ownRequests;

    public ILive<IReadOnlyList<PendingJoinRequest>> ClanPendingJoinRequests => _requests;

    public ILive<ClanChest?> ClanChest => _chests.Chest;

    public ILive<ClanChestProgression?> ClanChestProgression => _chests.Progression;

    public ILive<IReadOnlyList<ClanNews>> CustomNotifications => _news;

    public ILive<IReadOnlySet<Guid>> OnTheirWay => _errands.OnTheirWay;

    public int MaxClanSize => _reader.MaxClanSize;

    public void Init()
    {
        _notices.OnMissed += Refresh;
        foreach (string type in _groupNotices)
            _notices.AddListener(NotificationSource.Groups, type, OnGroupNotification);
        foreach (string type in _invitationNotices)
            _notices.AddListener(NotificationSource.GroupsInvitations, type, OnGroupInvitationNotification);
        foreach (string type in _captainNotices.Keys)
            _notices.AddListener(NotificationSource.Custom, type, OnCustomNotification);
    }

    public Task StartGameplay()
    {
        if (_switches.GetFeatureSwitch(FeatureSwitch.ClanV2))
        {
            _chests.Begin();
            Refresh();
        }
        return Task.CompletedTask;
    }

    public void Shutdown()
    {
        _notices.OnMissed -= Refresh;
        foreach (string type in _groupNotices)
            _notices.RemoveListener(NotificationSource.Groups, type, OnGroupNotification);
        foreach (string type in _invitationNotices)
            _notices.RemoveListener(NotificationSource.GroupsInvitations, type, OnGroupInvitationNotification);
        foreach (string type in _captainNotices.Keys)
            _notices.RemoveListener(NotificationSource.Custom, type, OnCustomNotification);
        _leaving.Cancel();
        _chests.Dispose();
    }

    public bool IsSelf(Guid profileId) => _online.IsSelf(profileId);

    public IReadOnlyList<ClanNews> FlushCustomNotifications()
    {
        IReadOnlyList<ClanNews> news = _news.Value;
        if (news.Count > 0)
            _news.Value = [];
        return news;
    }

    public Task<OnlineAsyncResult<OwnClan>> GetClan(CancellationToken cancellationToken)
    {
        _changes++;
        return Read(cancellationToken);
    }

    /// <summary>Checks whether there is a new chest. This also happens by itself, but not often while there is none.</summary>
    public Task<OnlineAsyncResult> GetClanChestConfig(CancellationToken cancellationToken) => _chests.ReadChest(cancellationToken);

    public Task<OnlineAsyncResult<ClanChestProgression>> GetClanChestProgression(CancellationToken cancellationToken) => _chests.ReadProgression(cancellationToken);

    private void OnGroupNotification(string type, string content)
    {
        PlayerNotification<AboutGroup>? notice = PlayerNotification.ReadEnvelope<AboutGroup>(content);
        if (IsFromElsewhere(notice))
            return;
        // The captain's own game reports it after deleting the club.
        if (type == GroupDeleted && _clan.Value.Clan is { } clan && !IsSelf(clan.OwnerId) && notice?.Content?.GroupId == clan.Id)
            TrackEnd(clan);
        Refresh();
    }

    private void OnGroupInvitationNotification(string type, string content)
    {
        Logger.InfoAll(LogCategory.Clans, "pnot received, type = {0}, content = {1}", type, content);
        PlayerNotification<JoinRequestAnswer>? notice = PlayerNotification.ReadEnvelope<JoinRequestAnswer>(content);
        if (IsFromElsewhere(notice))
            return;
        Refresh();
        if (_answers.TryGetValue(type, out ClanNewsKind kind) && notice?.Content is { } answer && IsSelf(answer.RequesterProfileId))
            Background.Observe(TellAnswer(answer.GroupId, kind));
    }

    /// <summary>Whether a notice is about another space, where the player may have another club.</summary>
    private bool IsFromElsewhere<T>(PlayerNotification<T>? notice) where T : class => notice is not null && notice.SpaceId != _online.Urls.SpaceId;

    private void OnCustomNotification(string type, string content)
    {
        Refresh();
        if (JsonHelper.ParseJson<ClanNotification>(content) is { } clan)
            Background.Observe(Announce(new ClanNews(_captainNotices[type], clan)));
    }

    /// <summary>Tells the player that a club has let them in, or has declined their request.</summary>
    private async Task TellAnswer(Guid clanId, ClanNewsKind kind)
    {
        if ((await GetClanById(clanId, _leaving.Token)).Result is { } clan)
            await Announce(new ClanNews(kind, ClanNotification.Of(clan, _online.ProfileId)));
    }

    /// <summary>
    /// Tells the player news once the league has confirmed them, and only once. Call <see cref="Refresh"/> first, or they are judged by what was
    /// known before them.
    /// </summary>
    private async Task Announce(ClanNews news)
    {
        await UntilItIsKnown();
        if (!news.IsSo(_clan.Value) || _shown.Exists(news.IsSame))
            return;
        _shown.Add(news);
        _news.Value = [.. _news.Value, news];
    }

    /// <summary>Reads everything anew, and repeats that until it succeeds.</summary>
    private void Refresh()
    {
        _changes++;
        // Before the game is ready there is no need: coming online calls this again.
        if (_online.State == EOnlineSDKState.Ready)
            Background.Observe(UntilItIsKnown());
    }

    /// <summary>Ends when the league has answered since the last change. Asks it, unless that is being done already.</summary>
    private Task UntilItIsKnown() => _refreshing.IsCompleted ? _refreshing = ReadUntilItIsKnown() : _refreshing;

    private async Task ReadUntilItIsKnown()
    {
        while (IsBehind)
            await _pauseAfterFailure.Repeat(() => Read(_leaving.Token), static read => read.IsSuccess, _leaving.Token);
    }

    /// <summary>Reads what has changed. If something changes meanwhile, it reads again, so that no outdated answer is used.</summary>
    private Task<OnlineAsyncResult<OwnClan>> Read(CancellationToken cancellationToken) => _questions.Run<OnlineAsyncResult<OwnClan>>(async () =>
    {
        while (IsBehind)
        {
            int changes = _changes;
            OnlineAsyncResult<ClanStanding> told = await _reader.Read(cancellationToken);
            if (told.Failed)
                return told.Error;
            if (changes != _changes)
                continue;
            _known = changes;
            Take(told.Result);
        }
        return _clan.Value;
    });

    private void Take(ClanStanding now)
    {
        bool isNews = _clan.Value.IsKnown, isToCaptain = _clan.Value.IsCaptain(_online.ProfileId) && now.Clan.IsCaptain(_online.ProfileId);
        ProfilePendingInvitation[] invitations = [.. now.Invitations.Where(one => !_invitations.Value.Any(known => known.GroupId == one.GroupId))];
        PendingJoinRequest[] requests = [.. now.Requests.Where(one => !_requests.Value.Any(known => known.RequesterProfileId == one.RequesterProfileId))];
        // If one of them has ended, its club may have ended too.
        foreach (Guid clan in _invitations.Value.Select(static one => one.GroupId).Concat(_ownRequests.Value.Select(static one => one.GroupId)))
            _cache.RevokeCache(CacheOf(clan));
        Become(now.Clan);
        Replace(_invitations, now.Invitations);
        Replace(_ownRequests, now.OwnRequests);
        Replace(_requests, now.Requests);
        // The first answer holds invitations from before the start, which need no toast.
        if (isNews)
            Array.ForEach(invitations, invitation => Guard.Raise(OnNewInvitationNotification, invitation));
        if (isToCaptain)
            Array.ForEach(requests, request => Guard.Raise(OnNewJoinRequestNotification, request));
    }

    /// <summary>Sets the player's club, or that they have none.</summary>
    private void Become(OwnClan now)
    {
        OwnClan before = _clan.Value;
        if (now.IsSame(before))
            return;
        // The club may be cached as it was before the change.
        if ((now.Clan ?? before.Clan) is { } known)
            _cache.RevokeCache(CacheOf(known.Id));
        _clan.Value = now;
        // Also when the player himself has ended it: who hands his club over may be its captain again before the league is asked.
        _shown.RemoveAll(news => !news.IsSo(now));
        // Nobody may have looked at them yet, as during a lesson.
        Replace(_news, [.. _news.Value.Where(news => news.IsSo(now))]);
        // Members have no invitations or requests of their own, and players without a club receive no requests.
        if (now.IsMember)
        {
            Replace(_invitations, []);
            Replace(_ownRequests, []);
        }
        else
        {
            Replace(_requests, []);
        }
        if (before.Clan is not { } old || now.Clan is not { } clan || clan.Id != old.Id)
            return;
        foreach (ClanMember member in clan.Members.ExceptBy(old.Members.Select(static one => one.ProfileId), static one => one.ProfileId))
            Track(clan, "member register", $"{member.ProfileId}");
        if (clan.OwnerId != old.OwnerId)
            Track(clan, "new role", $"{old.OwnerId}, {clan.OwnerId}");
    }

    /// <summary>Applies the known result of an action at once, and reads everything anew to confirm it.</summary>
    private OnlineAsyncResult<OwnClan> After(Action known)
    {
        known();
        Refresh();
        return _clan.Value;
    }

    private void ChangeClan(Guid id, Func<ClanData, ClanData> change)
    {
        if (_clan.Value.Clan is { } clan && clan.Id == id)
            Become(OwnClan.Of(change(clan)));
    }

    private void LoseClan(Guid id)
    {
        if (_clan.Value.Clan?.Id == id)
            Become(OwnClan.None);
    }

    private static void Replace<T>(Live<IReadOnlyList<T>> list, IReadOnlyList<T> now)
    {
        if (!list.Value.SequenceEqual(now))
            list.Value = now;
    }

    private static void TrackEnd(ClanData clan) => Track(clan, "erase", string.Join(',', clan.Members.Select(static member => member.ProfileId)));

    private static void Track(ClanData clan, string action, string managers) =>
        TrackingEvents.SendClanUpdate($"{clan.Id}", $"{clan.PrivacyType}", $"{clan.OwnerId}", managers, action);

    private sealed record AboutGroup(Guid GroupId);

    private sealed record JoinRequestAnswer(Guid GroupId, Guid RequesterProfileId);
}
