using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData.Live;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens;

/// <summary>
/// The score of the player's line-up in an event, with all plays that earned it. It is fetched when the first listener comes. From kick-off on
/// it is updated with every play, until the last listener has gone.
/// </summary>
internal sealed class FollowedDeckScore(ZarnEvent zarnEvent, IEventManager events, DeckScoreManager scores, LiveDataManager live) : LiveView<DeckScore?>
{
    private DeckScore? _fetched;
    private CancellationTokenSource? _following;
    private IDisposable? _subscription;

    private ZarnEvent Now => events.GetEventFromId(zarnEvent.Id) ?? zarnEvent;

    public override DeckScore? Value => _fetched ?? scores.GetFullDeckScoreHistory(zarnEvent.Id);

    protected override void Begin()
    {
        _following = new CancellationTokenSource();
        events.AvailableEvents.Changed += GoLive;
        GoLive();
        if (_subscription is null && Now.Lineup is not null)
            Background.Observe(Fetch(isLive: false, _following.Token));
    }

    protected override void End()
    {
        events.AvailableEvents.Changed -= GoLive;
        scores.OnDeckScoreUpdated -= Take;
        _following?.Cancel();
        _following?.Dispose();
        _subscription?.Dispose();
        _subscription = null;
    }

    private void GoLive()
    {
        if (_subscription is not null || Now is not { EventStatus: EventStatus.Live, Lineup: { } lineup })
            return;
        _fetched = null;
        scores.OnDeckScoreUpdated += Take;
        _subscription = live.SubscribeToDeckScore(zarnEvent.Id, lineup.Id);
        Background.Observe(Fetch(isLive: true, _following!.Token));
    }

    // A live score is always fetched anew, because the manager has missed the plays of the time without listeners.
    private async Task Fetch(bool isLive, CancellationToken ended)
    {
        OnlineAsyncResult<DeckScoreHistory> score = await scores.GetDeckScoreAsync(zarnEvent.Id, invalidate: isLive, ended);
        if (!score.IsSuccess || ended.IsCancellationRequested || isLive != (_subscription is not null))
            return;
        // Once live, the value comes from the manager, which adds new plays to its own copy.
        _fetched = isLive ? null : score.Result;
        Tell();
    }

    private void Take(Guid updated)
    {
        if (updated == zarnEvent.Id)
            Tell();
    }
}
