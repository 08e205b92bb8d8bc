using System.Collections.Frozen;
using System.Text.Json;
using Zarn.Accounts.Sanctions;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>Keeps the sanctions that moderation has put on the player, and tells of new ones.</summary>
public sealed class SanctionManager(OnlineSDK online, PrivilegeManager privileges, PlayerNotificationService notices) : IOnlineManager
{
    private static readonly OnlineCall _fetch = new(FeatureCode.Sanction, FeatureSanctionCode.Fetch, LogCategory.Sanctions) { Retry = RetryConfig.Sanctions };

    private static readonly FrozenDictionary<string, SanctionChange> _notices = new Dictionary<string, SanctionChange>
    {
        ["SANCTIONS2_SANCTION"] = SanctionChange.Activated,
        ["SANCTIONS2_EXPIRATION"] = SanctionChange.Expired,
        ["SANCTIONS2_LIFT"] = SanctionChange.Lifted,
    }.ToFrozenDictionary();

    private readonly HashSet<Guid> _reported = [];
    private int _fetches;

    /// <summary>Raised when moderation sends the player a notice. The sanctions and privileges are fetched anew by then.</summary>
    public event Action<SanctionNotification>? OnSanctionChanged;

    /// <summary>Raised when <see cref="Sanctions"/> were fetched.</summary>
    public event Action? OnSanctionRefreshed;

    public IReadOnlyList<Sanction> Sanctions { get; private set; } = [];

    /// <summary>Whether moderation has taken a privilege from the player.</summary>
    public bool Takes(EPrivilege privilege) => Sanctions.Any(sanction => sanction.Privileges.Contains(privilege));

    public void Init()
    {
        foreach (string notice in _notices.Keys)
            notices.AddListener(NotificationSource.Custom, notice, OnNotification);
        notices.OnMissed += Refresh;
    }

    public Task StartGameplay() => Fetch(CancellationToken.None);

    public void Shutdown()
    {
        foreach (string notice in _notices.Keys)
            notices.RemoveListener(NotificationSource.Custom, notice, OnNotification);
        notices.OnMissed -= Refresh;
        (OnSanctionChanged, OnSanctionRefreshed) = (null, null);
    }

    /// <summary>Fetches the sanctions anew, and the player's privileges with them.</summary>
    public async Task<OnlineAsyncResult> Fetch(CancellationToken cancellationToken)
    {
        // Always a new request: an answer that is cached or already on its way may be older than the notice.
        int fetch = ++_fetches;
        ZarnHttpRequest request = ZarnHttpRequest.Get($"{online.Urls.Gateway}/v2/profiles/{online.ProfileId}/sanctions?spaceId={online.Urls.SpaceId}");
        OnlineAsyncResult<SanctionList> answer = await online.Send<SanctionList>(request, _fetch, cancellationToken);
        if (answer.Failed)
            return answer.Error;
        if (fetch == _fetches)
            Sanctions = answer.Result.Sanctions;
        await privileges.Fetch(cancellationToken);
        Guard.Raise(OnSanctionRefreshed);
        return OnlineAsyncResult.Done;
    }

    /// <summary>Notes that the player has reported another one, which is possible once per player until they sign out.</summary>
    public void ReportPlayer(Guid playerId) => _reported.Add(playerId);

    /// <summary>Whether the player has reported this one since they signed in.</summary>
    public bool IsPlayerReported(Guid playerId) => _reported.Contains(playerId);

    /// <summary>Whether the player may report this one: not themselves, and not the same one twice.</summary>
    public bool IsPlayerReportable(Guid playerId) => !online.IsSelf(playerId) && !IsPlayerReported(playerId);

    private void Refresh()
    {
        // Before the game is ready there is no need: it fetches the sanctions when the player comes in.
        if (online.State == EOnlineSDKState.Ready)
            Background.Observe(Fetch(CancellationToken.None));
    }

    private void OnNotification(string type, string content)
    {
        try
        {
            if (JsonHelper.ParseJson<SanctionNotification>(content) is { } notice)
                Background.Observe(Tell(notice with { Change = _notices[type] }));
        }
        catch (JsonException failure)
        {
            Logger.ErrorAll(LogCategory.Sanctions, "A notice of moderation is unreadable: {0}", failure.Message);
        }
    }

    private async Task Tell(SanctionNotification notice)
    {
        if (notice.Obj.Category != SanctionCategory.Warning)
            await Fetch(CancellationToken.None);
        Guard.Raise(OnSanctionChanged, notice);
    }

    private sealed record SanctionList
    {
        public List<Sanction> Sanctions { get; init; } = [];
    }
}
