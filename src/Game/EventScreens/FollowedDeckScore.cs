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
    private readonly ILive<DeckScore?> _known = scores.Follow(zarnEvent.Id);
    private CancellationTokenSource? _following;
    private IDisposable? _subscription;

    public override DeckScore? Value => _known.Value;

    private ZarnEvent Now => events.GetEventFromId(zarnEvent.Id) ?? zarnEvent;

    protected override void Begin()
    {
        _following = new CancellationTokenSource();
        _known.Changed += Tell;
        events.AvailableEvents.Changed += GoLive;
        GoLive();
        if (_subscription is null && Now.Lineup is not null)
            Fetch(isLive: false);
    }

    protected override void End()
    {
        _known.Changed -= Tell;
        events.AvailableEvents.Changed -= GoLive;
        _following?.Cancel();
        _following?.Dispose();
        _subscription?.Dispose();
        _subscription = null;
    }

    private void GoLive()
    {
        if (_subscription is not null || Now is not { EventStatus: EventStatus.Live, Lineup: { } lineup })
            return;
        _subscription = live.SubscribeToDeckScore(zarnEvent.Id, lineup.Id);
        Fetch(isLive: true);
    }

    // The known score of a running event may be old, because live scores come only while it is followed. So the league is asked in any case.
    private void Fetch(bool isLive) => Background.Observe(scores.GetDeckScoreAsync(zarnEvent.Id, invalidate: isLive, _following!.Token));
}
