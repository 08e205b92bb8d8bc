using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Retries;
using Zarn.SportsData.Live;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens;

/// <summary>
/// The score of the player's line-up in an event, with all plays that earned it. It is fetched when the first listener comes. From kick-off on
/// it is updated with every play, until the last listener has gone. While the live channel is down, the league is asked every minute.
/// </summary>
internal sealed class FollowedDeckScore(ZarnEvent zarnEvent, IEventManager events, DeckScoreManager scores, LiveDataManager live) : LiveView<DeckScore?>
{
    private static readonly TimeSpan _untilNextLook = TimeSpan.FromMinutes(1);

    private static readonly GrowingPause _pauseAfterFailure = new(TimeSpan.FromSeconds(2), _untilNextLook);

    private readonly ILive<DeckScore?> _known = scores.Follow(zarnEvent.Id);
    private CancellationTokenSource? _following;
    private IDisposable? _subscription;
    private bool _isOver;

    public override DeckScore? Value => _known.Value;

    private ZarnEvent Now => events.GetEventFromId(zarnEvent.Id) ?? zarnEvent;

    protected override void Begin()
    {
        (_following, _isOver) = (new CancellationTokenSource(), false);
        _known.Changed += Tell;
        events.AvailableEvents.Changed += FollowEvent;
        FollowEvent();
        if (_subscription is null && Now.Lineup is not null)
            Background.Observe(Ask(isLive: false, _following.Token));
    }

    protected override void End()
    {
        _known.Changed -= Tell;
        events.AvailableEvents.Changed -= FollowEvent;
        _following?.Cancel();
        _following?.Dispose();
        _subscription?.Dispose();
        _subscription = null;
    }

    private void FollowEvent()
    {
        ZarnEvent now = Now;
        if (_subscription is null && now is { EventStatus: EventStatus.Live, Lineup: { } lineup })
        {
            _subscription = live.SubscribeToDeckScore(zarnEvent.Id, lineup.Id);
            Background.Observe(Ask(isLive: true, _following!.Token));
            Background.Observe(AskWithoutChannel(_following.Token));
        }
        else if (_subscription is not null && now.EventStatus == EventStatus.Past && !_isOver)
        {
            // It takes a while to notice that the channel is down, so the last points may be missing in any case.
            _isOver = true;
            CancellationToken ended = _following!.Token;
            Background.Observe(_pauseAfterFailure.Repeat(() => Ask(isLive: true, ended), ended));
        }
    }

    private async Task AskWithoutChannel(CancellationToken ended)
    {
        while (!_isOver)
        {
            await Task.Delay(_untilNextLook, Time.Provider, ended);
            if (live.IsOutOfDate && !_isOver)
                await Ask(isLive: true, ended);
        }
    }

    // The known score of a running event may be old, because live scores come only while it is followed. So the league is asked in any case.
    private async Task<bool> Ask(bool isLive, CancellationToken ended) => (await scores.GetDeckScoreAsync(zarnEvent.Id, invalidate: isLive, ended)).IsSuccess;
}
