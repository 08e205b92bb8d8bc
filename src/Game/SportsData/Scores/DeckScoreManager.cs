using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Requests;
using Zarn.SportsData.Live;

namespace Zarn.SportsData.Scores;

/// <summary>Requests scores from the league. The player's own are kept together with the live ones.</summary>
public sealed class DeckScoreManager(OnlineSDK online, IScoredEvents events, LiveDataManager live, CacheManager cache) : IOnlineManager
{
    private const int ApiVersion = 2;

    private readonly DeckScoreBook _scores = live.DeckScores;

    /// <summary>The player's score in an event has changed: a live one has come, or the league has answered.</summary>
    public event Action<EventDeckScoreData>? OnDeckScoreUpdated { add => _scores.Updated += value; remove => _scores.Updated -= value; }

    private string Service => online.Urls.Service(ApiVersion, "deckscores");

    public void Init() => live.OnDeckScoreMissed += OnDeckScoreMissed;

    public void Shutdown() => live.OnDeckScoreMissed -= OnDeckScoreMissed;

    /// <summary>The player's score in an event, kept up to date; null until it is known. Listening to it doesn't request it.</summary>
    public ILive<DeckScoreHistory?> Follow(Guid eventId) => _scores.Of(eventId);

    /// <summary>The player's score in an event.</summary>
    /// <param name="eventId">The event.</param>
    /// <param name="invalidate">Whether to ask the league even when the score is known already.</param>
    /// <param name="cancellationToken">Cancels the request.</param>
    public async Task<OnlineAsyncResult<DeckScoreHistory>> GetDeckScoreAsync(Guid eventId, bool invalidate, CancellationToken cancellationToken)
    {
        IScoredEvent? scored = Find(eventId);
        long number = _scores.TakeNumber();
        OnlineAsyncResult<DeckScoreHistory> score;
        if (scored is null)
            score = Missing(FeatureDeckScoreCode.FetchOwnDeckScore, $"There is no event {eventId}");
        else if (scored.IsOver)
            score = await Fetch(eventId, $"events/{eventId}/deckscore", Call(FeatureDeckScoreCode.FetchOwnDeckScore, ECacheName.DeckScores, eventId, online.ProfileId), invalidate, cancellationToken);
        else if (!invalidate && live.FollowsDeckScore(eventId) && GetFullDeckScoreHistory(eventId) is { } known)
            return known;
        else if (scored.LineupId is { } lineupId)
            score = await Fetch(eventId, $"live/events/{eventId}/decks/{lineupId}/deckscore", Call(FeatureDeckScoreCode.FetchOwnLiveDeckScore, ECacheName.DeckScoresLive, eventId, online.ProfileId), invalidate, cancellationToken);
        else
            score = Missing(FeatureDeckScoreCode.FetchOwnLiveDeckScore, $"The player has no line-up in event {eventId}");

        return score.IsSuccess ? _scores.Add(score.Result, number) : score;
    }

    /// <summary>Another manager's score in an event.</summary>
    public Task<OnlineAsyncResult<DeckScoreHistory>> GetProfileDeckScoreAsync(Guid eventId, Guid profileId, CancellationToken cancellationToken)
    {
        if (Find(eventId) is not { } scored)
            return Task.FromResult<OnlineAsyncResult<DeckScoreHistory>>(Missing(FeatureDeckScoreCode.FetchOtherDeckScore, $"There is no event {eventId}"));
        if (scored.IsOver && online.IsSelf(profileId))
            return GetDeckScoreAsync(eventId, invalidate: false, cancellationToken);
        OnlineCall call = scored.IsOver
            ? Call(FeatureDeckScoreCode.FetchOtherDeckScore, ECacheName.DeckScores, eventId, profileId)
            : Call(FeatureDeckScoreCode.FetchProfileLiveDeckScore, ECacheName.DeckScoresLive, eventId, profileId);
        string when = scored.IsOver ? "" : "live/";
        return Fetch(eventId, $"{when}events/{eventId}/profile/{profileId}/deckscore", call, invalidate: false, cancellationToken);
    }

    public EventDeckScoreData? GetLatestDeckScore(Guid eventId) => _scores.GetLatest(eventId);

    /// <summary>The player's place in the event; null when no score is known.</summary>
    public int? GetDeckScorePosition(Guid eventId) => GetLatestDeckScore(eventId)?.Position;

    public IPartialDeckScoreHistory? GetPartialDeckScoreHistory(Guid eventId) => GetFullDeckScoreHistory(eventId);

    /// <summary>The newest totals with everything that earned them.</summary>
    public DeckScoreHistory? GetFullDeckScoreHistory(Guid eventId) => _scores.Of(eventId).Value;

    private static OnlineCall Call(FeatureDeckScoreCode step, ECacheName cache, Guid eventId, Guid profileId) =>
        new(FeatureCode.DeckScore, step, LogCategory.DeckScore)
        {
            Cache = new OnlineCache(cache) { ExtraId = $"{profileId}_{eventId}" },
            Key = $"{cache}_{profileId}_{eventId}",
            FailureLevel = LogLevel.Warning,
        };

    private IScoredEvent? Find(Guid eventId) => events.ScoredEvents.FirstOrDefault(scored => scored.Id == eventId);

    private async Task<OnlineAsyncResult<DeckScoreHistory>> Fetch(
        Guid eventId, string path, OnlineCall call, bool invalidate, CancellationToken cancellationToken)
    {
        if (invalidate)
            cache.RevokeCache(call.Cache!);
        OnlineAsyncResult<DeckScoreHistory> score = await online.Send<DeckScoreHistory>(ZarnHttpRequest.Get($"{Service}/{path}"), call, cancellationToken);
        if (score.IsSuccess)
            score.Result.EventId = eventId;
        return score;
    }

    private Code Missing(FeatureDeckScoreCode step, string details)
    {
        Code code = ServiceError.CreateZarnError(FeatureCode.DeckScore, step);
        online.ReportError(code, LogCategory.DeckScore, LogLevel.Warning, details);
        return code;
    }

    private void OnDeckScoreMissed(Guid eventId) => Background.Observe(GetDeckScoreAsync(eventId, invalidate: true, CancellationToken.None));
}
