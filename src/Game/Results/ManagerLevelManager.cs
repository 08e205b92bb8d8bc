/*
 * Reads the player's season progress from the league, turns its experience into a level and
 * publishes that through Progression. Init must come first, and Shutdown undoes it. Notices,
 * changed claims and a new connection lead to ReadAnew, which drops the cached answer and queues
 * Ask; Ask publishes the result and lets TellOthers copy the level to the profile. BankTiers takes
 * rewards in two halves: the answer says what was banked, while the rewards themselves come in a
 * notice. OnTiersBanked hands them to the waiting call through _banking.
 */
using Zarn.Accounts;
using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.Online.Utils;
using Zarn.Results.Levels;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;

namespace Zarn.Results;

/// <summary>The player's manager level. In the league this is a season pass whose tiers are the levels.</summary>
internal sealed class ManagerLevelManager(
    OnlineSDK online, Errands errands, IFeatureSwitchesManager switches, PlayerNotificationService notices, CacheManager cache, ProfileManager profiles,
    ISecondaryStoreManager store, CatalogManager catalog, IWaitingClaims claims) : IManagerLevelManager
{
    private const string SeasonTag = "ManagerLevel", Reached = "TiersReached", Banked = "TiersBanked";
    private const string RewardSource = "ManagerLevelManager - Battlepass";

    /// <summary>How long to wait for the notice with the rewards, which comes a moment after the answer.</summary>
    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(30);

    /// <summary>
    /// Shared by _askProgression, which uses it, and ReadAnew, which revokes it. Both need the same
    /// cache, or a revoked answer could still be served.
    /// </summary>
    private static readonly OnlineCache _progressionCache = new(ECacheName.ManagerLevelSeasonProgression);

    private static readonly OnlineCall _askSeason = Call(FeatureManagerLevelCode.FetchSeasonInfo) with
    {
        Cache = new OnlineCache(ECacheName.ManagerLevelSeasonInfo) { Type = ECacheType.Global },
    };

    private static readonly OnlineCall _askProgression = Call(FeatureManagerLevelCode.FetchSeasonProgression) with { Cache = _progressionCache };
    private static readonly OnlineCall _bank = Call(FeatureManagerLevelCode.BankTier);

    /// <summary>
    /// Null until the first question succeeds. A failed one leaves the last known value.
    /// </summary>
    private readonly Live<ManagerProgression?> _progression = new(null);
    private readonly OneByOne _questions = new();
    private readonly CancellationTokenSource _leaving = new();
    /// <summary>
    /// The calls of Bank that still wait for their rewards, the oldest first.
    /// </summary>
    private readonly List<TaskCompletionSource<IReadOnlyList<SecondaryStoreItem>>> _banking = [];
    private bool _isAboutToAsk;
    /// <summary>
    /// The level last sent to the profile, so that it isn't sent again before the profile shows it.
    /// 0 means none, as TellOthers sends only levels above 0.
    /// </summary>
    private uint _toldLevel;

    public ILive<ManagerProgression?> Progression => _progression;

    /// <summary>
    /// Only subscribes. The first question is asked when the connection is reported, or when
    /// someone calls GetSeasonProgression.
    /// </summary>
    public void Init()
    {
        notices.AddListener(NotificationSource.Battlepass, Reached, OnTiersReached);
        notices.AddListener(NotificationSource.Battlepass, Banked, OnTiersBanked);
        online.OnOnlineChange += OnOnline;
        profiles.Profile.Changed += TellOthers;
    }

    public void Shutdown()
    {
        notices.RemoveListener(NotificationSource.Battlepass, Reached, OnTiersReached);
        notices.RemoveListener(NotificationSource.Battlepass, Banked, OnTiersBanked);
        online.OnOnlineChange -= OnOnline;
        claims.PlayerClaims.Changed -= ReadAnew;
        profiles.Profile.Changed -= TellOthers;
        // Ends the questions that ReadAnew has started. Those of GetSeasonProgression follow their
        // caller's token instead.
        _leaving.Cancel();
    }

    /// <summary>
    /// Takes its turn in the same queue as ReadAnew, but doesn't revoke the cache.
    /// </summary>
    public Task<OnlineAsyncResult<ManagerProgression>> GetSeasonProgression(CancellationToken cancellationToken = default) => _questions.Run(() => Ask(cancellationToken));

    public async Task<OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>>> BankTiers(uint tier = 0)
    {
        OnlineAsyncResult<SeasonInfo> season = await GetSeasonInfo(CancellationToken.None);
        if (season.Failed)
            return season.Error;
        // Tier 0 stands for all tiers: in a season of 50, 0 becomes 50, while 7 stays 7.
        uint last = tier == 0 ? season.Result.TiersCount : tier;
        // The tier is packed into the first field of a Guid, so that each tier has its own id
        // beside the season's: 12 gives one that begins with 0000000c.
        return await errands.Run([season.Result.SeasonId, new Guid((int)last, 0, 0, new byte[8])], errand => Bank(errand, season.Result, last));
    }

    private static OnlineCall Call(FeatureManagerLevelCode step) => new(FeatureCode.ManagerLevel, step, LogCategory.ManagerLevel) { FailureLevel = LogLevel.Warning };

    private async Task<OnlineAsyncResult<ManagerProgression>> Ask(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<SeasonInfo> season = await GetSeasonInfo(cancellationToken);
        if (season.Failed)
            return season.Error;
        OnlineAsyncResult<SeasonProgression> answer = await online.Send(online.Services.Battlepass.RequestSeasonProgression(season.Result.SeasonId), _askProgression, cancellationToken);
        if (answer.Failed)
            return answer.Error;
        BattlepassManagerLevels levels = new(season.Result);
        // A negative progression counts as 0, because the cast to uint would otherwise make a huge
        // number of it.
        uint experience = (uint)Math.Max(0, answer.Result.Progression), level = levels.GetLevelFromXP(experience);
        // Level 1 has nothing to bank. At level 5 there is something to bank while the last banked
        // tier is 4 or lower, and nothing once it is 5.
        ManagerProgression now = new(levels, experience, HaveTiersToBank: level > 1 && answer.Result.LastTierFreeBanked < level);
        // Compares with the previous value, so it must come before the assignment. The first
        // answer is tracked too, since null differs from any score.
        if (now.ScoreTotal != _progression.Value?.ScoreTotal)
            Track(now, season.Result);
        _progression.Value = now;
        TellOthers();
        return now;
    }

    private async Task<OnlineAsyncResult<IReadOnlyList<SecondaryStoreItem>>> Bank(Errand errand, SeasonInfo season, uint last)
    {
        TaskCompletionSource<IReadOnlyList<SecondaryStoreItem>> rewards = new();
        try
        {
            // Must be listed before the request is sent, because the notice may arrive before the
            // answer.
            _banking.Add(rewards);
            // If the answer was lost, the notice with the rewards proves that they were given.
            OnlineAsyncResult<List<uint>> banked = await errand.Send(online.Services.Battlepass.BankUpperRangeTier(season.SeasonId, last), _bank,
                () => Task.FromResult<List<uint>?>(rewards.Task.IsCompleted ? [last] : null));
            // Done after failures too, as the tiers may have been banked although the answer was
            // an error.
            ReadAnew();
            if (banked.Failed)
                return banked.Error;
            // An empty list means that nothing was banked, so there is no notice to wait for.
            return OnlineAsyncResult.Success(banked.Result.Count == 0 ? [] : await rewards.Task.WaitAsync(_longestWait, Time.Provider));
        }
        catch (TimeoutException)
        {
            // The rewards were given all the same, and are shown when the notice comes.
            return OnlineAsyncResult.Success<IReadOnlyList<SecondaryStoreItem>>([]);
        }
        finally
        {
            // Runs on every way out, so that a later notice isn't handed to a call that has given
            // up.
            _banking.Remove(rewards);
        }
    }

    private async Task<OnlineAsyncResult<SeasonInfo>> GetSeasonInfo(CancellationToken cancellationToken)
    {
        // Both Ask and BankTiers pass here first, so with the switch off they fail before anything
        // is sent.
        if (!switches.GetFeatureSwitch(FeatureSwitch.ManagerXP))
        {
            Logger.InfoAll(LogCategory.Online, "ManagerXP disabled by feature switch");
            return ServiceError.CreateZarnError(FeatureCode.ManagerLevel, FeatureManagerLevelCode.Generic);
        }
        OnlineAsyncResult<List<SeasonInfo>> seasons = await online.Send(online.Services.Battlepass.SearchSeasons([SeasonTag]), _askSeason, cancellationToken);
        if (seasons.Failed)
            return seasons.Error;
        // Looks only at the first season found. If there is none, or it has no tiers, the result
        // is an error, so callers can count on at least one tier.
        if (seasons.Result is [{ Tiers.Count: > 0 } season, ..])
            return season;
        Code empty = ServiceError.CreateVelServiceError(FeatureCode.ManagerLevel, FeatureManagerLevelCode.FetchSeasonInfoEmptyResult);
        online.ReportError(empty, LogCategory.ManagerLevel, LogLevel.Warning);
        return empty;
    }

    private void OnOnline(bool isOnline)
    {
        if (!isOnline)
            return;
        // Every event brings experience, but the league tells only of new levels. The claims are fetched after each event, even if it has won nothing.
        claims.PlayerClaims.Changed += ReadAnew;
        ReadAnew();
    }

    private void OnTiersReached(string type, string content) => ReadAnew();

    private void ReadAnew()
    {
        // Comes before the early return, so that a question already waiting also gets a fresh
        // answer.
        cache.RevokeCache(_progressionCache);
        // Changes often come together. A question that still waits for its turn is enough for all of them.
        if (_isAboutToAsk)
            return;
        _isAboutToAsk = true;
        Background.Observe(_questions.Run(() =>
        {
            // Cleared when the question starts, not when it ends: a change during the request may
            // be missing from its answer and has to queue another.
            _isAboutToAsk = false;
            return Ask(_leaving.Token);
        }));
    }

    private void OnTiersBanked(string type, string content)
    {
        if (PlayerNotification.Read<TiersBanked>(content) is not { } banked)
            return;
        BankedReward[] given = [.. banked.Tiers.SelectMany(static tier => tier.Rewards)];
        foreach (BankedReward reward in given)
            TrackingEvents.OnClaimReward(RewardSource, $"{banked.SeasonId}", $"{reward.ItemId}", $"{catalog.GetItemForId(reward.ItemId)?.RawType}", reward.Quantity);
        // Adds up equal items from several tiers: 2 and 3 of one item become a single entry of 5.
        // Tracking above still counts each reward by itself.
        SecondaryStoreItem[] rewards =
            [.. given.GroupBy(static reward => reward.ItemId, static (item, all) => new SecondaryStoreItem { ItemId = item, Quantity = all.Sum(static one => one.Quantity) })];
        store.AddTiersRewards(rewards);
        Background.Observe(Open());

        async Task Open()
        {
            await store.OpenTokens();
            // Completes one call, the oldest that is still waiting, and only after OpenTokens has
            // ended. If none waits, as after the time limit, the rewards have still gone to the
            // store.
            _banking.Find(static one => !one.Task.IsCompleted)?.SetResult(rewards);
        }
    }

    /// <summary>Saves the level in the player's profile, where other players see it.</summary>
    private void TellOthers()
    {
        // Runs after each answer and each change of the profile, and does nothing until both are
        // known and their levels differ.
        if (_progression.Value is not { CurrentLevel: > 0 and var level } || profiles.Profile.Value is not { } profile || profile.ManagerLevel == level || _toldLevel == level)
            return;
        Logger.InfoLocal(LogCategory.Online, "Updating Persona Manager Level {0} -> {1}", profile.ManagerLevel, level);
        // Set before sending, so that a change of the profile raised by the update itself doesn't
        // send the level again.
        _toldLevel = level;
        Background.Observe(Tell(level));
    }

    private async Task Tell(uint level)
    {
        // Another change of the profile is on its way. When that ends, TellOthers is called again and repeats this one.
        if ((await profiles.UpdateProfile(look: new PersonaObject { ManagerLevel = level })).Error == InTurn.Busy)
            _toldLevel = 0;
    }

    private static void Track(ManagerProgression now, SeasonInfo season) => TrackingEvents.SendOnXPChange(
        (int)now.CurrentLevel, (int)now.ScoreTotal, (int)now.RemainingXPToReachNextLevel, now.HaveTiersToBank, (int)season.TiersCount, $"{season.SeasonId}", $"{season.ProgressionItemId}");
}
