/*
 * Follows two values that depend on each other: the chest that is visible now, and the progress of
 * the player's club in it. After Begin, a loop reads the chest, sleeps until it ends and reads
 * again; each successful read also refreshes the progress. A change of club or of the player's
 * claims refreshes the progress alone. Progress is published only while it belongs to the current
 * chest and club, and is cleared when either changes.
 */
using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Datas;
using Zarn.Online.Entities;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Clans.Chests;

/// <summary>Keeps the current chest, and how far the player's club has filled it.</summary>
internal sealed class ClanChests(OnlineSDK online, EntityManager entities, ServerTimeManager clock, IWaitingClaims claims, ILive<OwnClan> own) : IDisposable
{
    private const string ChestEntityType = "zarn.battlepass";

    private static readonly ResultRange _firstPage = new(0, 20);
    private static readonly OnlineCache _cache = new(ECacheName.ClanchestFetchConfig) { Type = ECacheType.Global };
    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(5), TimeSpan.FromMinutes(1));

    /// <summary>How often to look for a new chest while there is none.</summary>
    private static readonly TimeSpan _pauseWithoutChest = TimeSpan.FromMinutes(30);

    private static readonly OnlineCall _ask = new(FeatureCode.Clan, FeatureClanCode.FetchClanChestProgression, LogCategory.Clans)
    {
        FailureLevel = LogLevel.Warning,
        Cache = new OnlineCache(ECacheName.ClanchestFetchProgression),
    };

    private readonly Live<ClanChest?> _chest = new(null);
    private readonly Live<ClanChestProgression?> _progression = new(null);
    /// <summary>
    /// Its token serves the loop and the progress reads that RefreshProgression starts, so
    /// replacing it stops both.
    /// </summary>
    private CancellationTokenSource _following = new();

    public ILive<ClanChest?> Chest => _chest;

    public ILive<ClanChestProgression?> Progression => _progression;

    /// <summary>Begins to follow the chests, which begin and end by the league's clock.</summary>
    public void Begin()
    {
        // A corrected clock can change which chest is current and how long to sleep, so the loop
        // starts anew.
        clock.OnServerTimeUpdated += FollowChests;
        own.Changed += OnClanChanged;
        // A new reward means that the club has reached a tier.
        claims.PlayerClaims.Changed += RefreshProgression;
        FollowChests();
    }

    public void Dispose()
    {
        // Undoes the subscriptions of Begin, then stops the loop and the reads under way.
        clock.OnServerTimeUpdated -= FollowChests;
        own.Changed -= OnClanChanged;
        claims.PlayerClaims.Changed -= RefreshProgression;
        _following.Cancel();
    }

    public async Task<OnlineAsyncResult<ClanChestProgression>> ReadProgression(CancellationToken cancellationToken)
    {
        // Without a chest or a club there is no address to ask, so this fails without a request.
        if (_chest.Value is not { } chest || own.Value.Clan is not { } clan)
            return ServiceError.CreateZarnError(FeatureCode.Clan, FeatureClanCode.FetchClanChestProgression);
        string url = $"{online.Urls.Service(1, "groupbattlepass")}/battlepass/seasons/{chest.Id}/groups/{clan.Id}";
        // The copies made by "with" put the club's id into the cache settings for this call and
        // leave the shared _ask as it is.
        OnlineAsyncResult<ClanChestProgression> told = await online.Send<ClanChestProgression>(
            ZarnHttpRequest.Get(url), _ask with { Cache = _ask.Cache! with { ExtraId = $"{clan.Id}" } }, cancellationToken);
        // The week's chest or the player's club may have changed while the league answered.
        if (told.IsSuccess && chest.Id == _chest.Value?.Id && clan.Id == own.Value.Clan?.Id)
            _progression.Value = told.Result;
        // The caller gets the answer even when it came too late to be published.
        return told;
    }

    private void FollowChests()
    {
        // The old loop has to end first, or two would read side by side after every update of the
        // clock.
        _following.Cancel();
        _following = new CancellationTokenSource();
        Background.Observe(Follow(_following.Token));

        async Task Follow(CancellationToken ended)
        {
            while (true)
            {
                // Failures are repeated with a pause between them, so the line after this one sees
                // a chest that was just read, or null if there is none.
                await _pauseAfterFailure.Repeat(() => ReadChest(ended), static read => read.IsSuccess, ended);
                // Without a chest the subtraction gives null and the fixed pause applies. A chest
                // that ends at 18:00 gives 45 minutes at 17:15.
                TimeSpan left = _chest.Value?.VisibilityEndsAt - clock.UtcNow ?? _pauseWithoutChest;
                // The chest may have ended since it was read; then the wait is zero and the next
                // read follows at once.
                await Time.Pass(left > TimeSpan.Zero ? left : TimeSpan.Zero, ended);
            }
        }
    }

    /// <summary>Reads which chest is current.</summary>
    public async Task<OnlineAsyncResult> ReadChest(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<List<SpaceEntity<ClanChest>>> told =
            await entities.RequestSpaceEntity<ClanChest>(new SearchFilter { Type = ChestEntityType }, _cache, _firstPage, cancellationToken);
        // The last known chest and its progress stay as they are, and the error makes the loop try
        // again.
        if (told.Failed)
        {
            Code failure = told.Error;
            return ServiceError.CreateVelServiceError(FeatureCode.Clan, FeatureClanCode.FetchClanChest, failure.PlatformSpecificCode, failure.StatusSpecificCode, failure.IsSilence);
        }
        DateTime now = clock.UtcNow;
        // The id comes from the entity, as ReadProgression builds its address from it. A chest
        // without an end never passes, because a comparison with null is false. Of several visible
        // ones, the one that ends first wins; none gives null.
        ClanChest? current = told.Result.Where(static entity => entity.Obj is not null).Select(static entity => entity.Obj! with { Id = entity.EntityId })
            .Where(chest => chest.VisibilityStartsAt <= now && chest.VisibilityEndsAt > now).MinBy(static chest => chest.VisibilityEndsAt);
        // Progress is cleared before the new chest is published, so that nobody who listens to
        // Chest finds the old points beside it.
        if (current?.Id != _chest.Value?.Id)
            _progression.Value = null;
        _chest.Value = current;
        RefreshProgression();
        return OnlineAsyncResult.Done;
    }

    private void OnClanChanged()
    {
        // Without a club the id is null, which also differs, so leaving clears the progress too.
        if (_progression.Value is { } known && known.GroupdId != own.Value.Clan?.Id)
            _progression.Value = null;
        RefreshProgression();
    }

    private void RefreshProgression()
    {
        // This can run before the first chest is read; ReadChest calls it again once there is one.
        if (_chest.Value is not null && own.Value.IsMember)
            Background.Observe(ReadProgression(_following.Token));
    }
}
