/*
 * Keeps the player's pending rewards up to date and accepts single ones on request. A live notice,
 * the start of gameplay or a newly redeemed line-up leads to Refresh, which runs GetClaims; that
 * reads the league's pages, adds event data to the claims and stores them in _claims. Show derives
 * from _claims what screens see and holds back claims that still wait, so a change to _claims has
 * to be followed by Show. AcceptClaim ends in Take, which notes the id in _taken so that a fetch
 * already under way can't bring the claim back. Init and StartGameplay attach the handlers that
 * Shutdown detaches.
 */
using Zarn.Events.Claims;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Retries;
using Zarn.Online.Tracking;
using Zarn.Online.Utils;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Live;
using Zarn.Store;
using Zarn.Store.Catalog;

namespace Zarn.Events;

/// <summary>Fetches the player's rewards whenever there are new ones, and takes them.</summary>
internal sealed class WaitingClaims(
    OnlineSDK online, Errands errands, ServerTimeManager clock, IFeatureSwitchesManager switches, IEventManager events, EventConfigManager config,
    ILeaderboardManager leaderboards, LiveDataManager live, ISecondaryStoreManager store, CatalogManager catalog) : IWaitingClaims
{
    /// <summary>
    /// Serves both as the limit in the request and as the mark of a full page: Fetch goes on only
    /// while a page holds exactly this many claims. A limit above what the league returns at once
    /// would make the first page look like the last.
    /// </summary>
    private const int PageSize = 100;
    private const string RewardSource = "ClaimManager - Battlepass";

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromMinutes(1), TimeSpan.FromMinutes(1));

    private static readonly OnlineCall _fetch = Call(FeatureClaimsCode.Fetch, RetryConfig.ClaimFetch);
    private static readonly OnlineCall _accept = Call(FeatureClaimsCode.Accept, RetryConfig.ClaimUpdate);

    private readonly Live<IReadOnlyList<PlayerClaim>> _shown = new([]);
    private readonly OneByOne _questions = new();
    private readonly CancellationTokenSource _ended = new();
    /// <summary>
    /// Ids accepted in this session. They are only added, because a slow fetch may still report
    /// such a claim as pending.
    /// </summary>
    private readonly HashSet<Guid> _taken = [];
    /// <summary>
    /// All understood claims, including those that Show holds back, and accepted ones until the
    /// next successful fetch replaces the list.
    /// </summary>
    private List<PlayerClaim> _claims = [];
    private int _redeemedEvents;

    public ILive<IReadOnlyList<PlayerClaim>> PlayerClaims => _shown;

    /// <summary>
    /// False until a fetch has succeeded, which tells "no rewards" from "not asked yet". A later
    /// failure leaves it true, and the old claims stay.
    /// </summary>
    public bool AreClaimsKnown { get; private set; }

    public ILive<IReadOnlySet<Guid>> OnTheirWay => errands.OnTheirWay;

    public void Init()
    {
        live.OnClaimNotice += Refresh;
        clock.OnServerTimeUpdated += Show;
    }

    /// <summary>Begins to fetch the rewards. The menu doesn't wait for them.</summary>
    public Task StartGameplay()
    {
        // Line-ups redeemed before now need no further fetch: this one includes their rewards.
        _redeemedEvents = CountRedeemedEvents();
        events.AvailableEvents.Changed += OnEventsChanged;
        Refresh();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Cancelling reaches the fetches begun by Refresh, the delayed Show and the search for
    /// accepted claims, since they all use this token.
    /// </summary>
    public void Shutdown()
    {
        live.OnClaimNotice -= Refresh;
        events.AvailableEvents.Changed -= OnEventsChanged;
        clock.OnServerTimeUpdated -= Show;
        _ended.Cancel();
        _ended.Dispose();
    }

    /// <summary>
    /// Returns every pending claim that could be understood, even one that Show still holds back.
    /// If the fetch fails, _claims and the shown list stay as they were.
    /// </summary>
    public Task<OnlineAsyncResult<List<PlayerClaim>>> GetClaims(CancellationToken cancellationToken) => _questions.Run(async () =>
    {
        OnlineAsyncResult<List<PlayerClaim>> pending = await Fetch(ClaimState.Pending, cancellationToken);
        if (pending.Failed)
            return pending;
        List<PlayerClaim> claims = [];
        foreach (PlayerClaim claim in pending.Result)
        {
            if (await Understand(claim, cancellationToken) is { } understood)
                claims.Add(understood);
        }
        // The player may have taken some while the league was answering.
        claims.RemoveAll(claim => _taken.Contains(claim.ClaimId));
        // The caller may still go through his list while the player takes the first of them.
        _claims = [.. claims];
        AreClaimsKnown = true;
        Show();
        return claims;
    });

    /// <summary>
    /// The claim changes here only after a success; on an error it stays pending in the list and
    /// can be accepted again.
    /// </summary>
    public Task<OnlineAsyncResult<PlayerClaim>> AcceptClaim(Guid claimId) => errands.Run([claimId], async errand =>
    {
        string url = online.Urls.Resource("claimsUpdate", 1)?.Replace("{claimId}", $"{claimId}", StringComparison.Ordinal) ?? "";
        ZarnHttpRequest request = ZarnHttpRequest.Put(url, new ClaimStateUpdateRequest(online.Urls.SpaceId, ClaimStateUpdateRequest.Accepted));
        OnlineAsyncResult<UpdatedPlayerClaim> answer = await errand.Send(request, _accept with { Key = $"claimUpdate_{claimId}" }, () => FindAccepted(claimId));
        return answer.IsSuccess ? OnlineAsyncResult.Success(Take(claimId, answer.Result.Transaction)) : answer.Error;
    });

    private PlayerClaim Take(Guid claimId, PlayerClaimTransaction? transaction)
    {
        _taken.Add(claimId);
        // The league has given the reward even if the claim isn't in the list any more.
        int known = _claims.FindIndex(claim => claim.ClaimId == claimId);
        PlayerClaim accepted = known < 0 ? new PlayerClaim { ClaimId = claimId } : _claims[known];
        accepted = accepted with { State = ClaimState.Accepted, Transaction = transaction };
        // Replaces the claim in place, so it stays in the list as accepted until the next fetch,
        // which asks only for pending ones.
        if (known >= 0)
            _claims[known] = accepted;
        store.AddClaimRewards(transaction?.Items ?? [], accepted.OfferId);
        Show();
        foreach (SecondaryStoreItem item in accepted.Items)
            TrackingEvents.OnClaimReward(RewardSource, $"{claimId}", $"{item.ItemId}", $"{catalog.GetItemForId(item.ItemId)?.RawType}", item.Quantity);
        return accepted;
    }

    /// <summary>Finds an accepted claim in the league, when the answer to accepting it was lost.</summary>
    private async Task<UpdatedPlayerClaim?> FindAccepted(Guid claimId) =>
        (await Fetch(ClaimState.Accepted, _ended.Token)).Result?.Find(claim => claim.ClaimId == claimId) is { } accepted
            ? new UpdatedPlayerClaim { ClaimId = claimId, State = ClaimState.Accepted, Transaction = accepted.Transaction }
            : null;

    private static OnlineCall Call(FeatureClaimsCode step, RetryConfig retry) =>
        new(FeatureCode.Claims, step, LogCategory.Claims) { Retry = retry, FailureLevel = LogLevel.Warning };

    // Finds new rewards when there is no live channel for notices: a redeemed line-up means that its event's rewards are ready.
    private void OnEventsChanged()
    {
        int redeemed = CountRedeemedEvents();
        if (redeemed > _redeemedEvents)
            Refresh();
        // Stored even when the count falls, as when an event leaves the list. With 3, then 2, then
        // 3 redeemed, the last step still counts as new; keeping the highest count would miss it.
        _redeemedEvents = redeemed;
    }

    private int CountRedeemedEvents() => events.AvailableEvents.Value.Count(static one => one.Lineup is { Redeemed: true });

    private void Refresh() => Background.Observe(_pauseAfterFailure.Repeat(() => GetClaims(_ended.Token), static claims => claims.IsSuccess, _ended.Token));

    /// <summary>
    /// Reads page after page and returns all claims or an error, never a part: one failed page
    /// discards those before it.
    /// </summary>
    private async Task<OnlineAsyncResult<List<PlayerClaim>>> Fetch(ClaimState state, CancellationToken cancellationToken)
    {
        List<PlayerClaim> claims = [];
        int read = PageSize;
        // With 250 claims the offsets are 0, 100 and 200, and the third page of 50 ends the loop.
        // With exactly 200, a third, empty page ends it.
        for (int offset = 0; read == PageSize; offset += PageSize)
        {
            string url = $"{online.Urls.Resource("claims", 1)}?spaceId={online.Urls.SpaceId}&offset={offset}&limit={PageSize}&state={(state == ClaimState.Pending ? "pending" : "accepted")}";
            OnlineAsyncResult<PlayerClaimList> page = await online.Send<PlayerClaimList>(ZarnHttpRequest.Get(url), _fetch, cancellationToken);
            if (page.Failed)
                return page.Error;
            // Counts the page before the filter below; otherwise a full page with one claim of
            // another state would end the loop too early.
            read = page.Result.Claims.Count;
            claims.AddRange(page.Result.Claims.Where(claim => claim.State == state));
        }
        return claims;
    }

    /// <summary>
    /// Adds the event's data that screens need. Null for a claim that can't be shown, because its source is unknown, its metadata can't be read
    /// or the ranking can't be loaded.
    /// </summary>
    private async Task<PlayerClaim?> Understand(PlayerClaim claim, CancellationToken cancellationToken)
    {
        if (claim.Obj is null or { Source: ClaimSource.Unsupported })
            return null;
        if (claim.Obj.GetMetadata() is not { } metadata)
        {
            Logger.WarningAll(LogCategory.Claims, "Received a pending claim without Metadata. ClaimId = {0}", claim.ClaimId);
            return null;
        }
        // Rewards that don't come from an event need no further data.
        if (metadata is not ClaimEventMetadata about)
            return claim;
        if (about.ScoreData is null)
        {
            OnlineAsyncResult<ProfileLeaderBoardScore> position = await leaderboards.GetMyLeaderboardPosition(about.EventId, cancellationToken);
            if (position.Failed)
            {
                Logger.ErrorAll(LogCategory.Claims, "Could not retrieve leaderboard for event {0}, associated claims cannot be displayed.", about.EventId);
                return null;
            }
            about = about with { ScoreData = position.Result };
        }
        // Fills the gaps from the event if it is still known; otherwise the thresholds stay empty
        // and the claim is still shown.
        if (about.TargetThresholds.Count == 0 && events.GetEventFromId(about.EventId) is { } zarnEvent)
            about = about with { TargetThresholds = zarnEvent.TargetThresholds, Rarity = zarnEvent.Rarity, Type = zarnEvent.Type };
        // With the switch off the thresholds are emptied, whether they came with the claim or from
        // the event.
        return claim with { Event = switches.GetFeatureSwitch(FeatureSwitch.ScoreTargets) ? about : about with { TargetThresholds = [] } };
    }

    /// <summary>Shows the claims. One that waits for the other reward of its event is shown when that has come, or later by itself.</summary>
    private void Show()
    {
        // Built anew each time, so that the current config and switches count.
        ClaimPairs pairs = new(config.Config.Value, switches.GetFeatureSwitch(FeatureSwitch.ScoreTargets), switches.GetFeatureSwitch(FeatureSwitch.RewardsEventType));
        DateTime now = clock.UtcNow;
        // A claim that is already on screen never waits, so it doesn't vanish when its pair is
        // judged again.
        PlayerClaim[] waiting = [.. _claims.Where(claim => !_shown.Value.Contains(claim) && pairs.WaitsUntil(claim, _claims) > now)];
        _shown.Value = [.. _claims.Where(claim => pairs.IsShown(claim) && !waiting.Contains(claim))];
        // Only the earliest end is timed, as the next Show times the rest. At 12:00, with claims
        // waiting until 12:05 and 12:09, it runs after 5 minutes and then plans the remaining 4.
        if (waiting.Length > 0)
            Background.Observe(ShowLater(waiting.Min(claim => pairs.WaitsUntil(claim, _claims)) - now, _ended.Token));
    }

    private async Task ShowLater(TimeSpan wait, CancellationToken ended)
    {
        await Time.Pass(wait, ended);
        Show();
    }
}
