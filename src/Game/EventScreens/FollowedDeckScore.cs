using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData.Live;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens;

/// <summary>
/// The score of the player's line-up in an event, with everything that earned it. It is fetched when the first one follows it, and every
/// play brings more until the last one has gone.
/// </summary>
internal sealed class FollowedDeckScore(ZarnEvent zarnEvent, DeckScoreManager scores, LiveDataManager live) : LiveView<DeckScore?>
{
    private DeckScore? _fetched;
    private CancellationTokenSource? _following;
    private IDisposable? _subscription;

    public override DeckScore? Value => _fetched ?? scores.GetFullDeckScoreHistory(zarnEvent.Id);

    protected override void Begin()
    {
        if (zarnEvent.Lineup is not { } lineup)
            return;
        _following = new CancellationTokenSource();
        bool isLive = zarnEvent.EventStatus == EventStatus.Live;
        if (isLive)
        {
            _fetched = null;
            scores.OnDeckScoreUpdated += Take;
            _subscription = live.SubscribeToDeckScore(zarnEvent.Id, lineup.Id);
        }
        Background.Observe(Fetch(isLive, _following.Token));
    }

    protected override void End()
    {
        if (_following is null)
            return;
        _following.Cancel();
        _following.Dispose();
        _following = null;
        scores.OnDeckScoreUpdated -= Take;
        _subscription?.Dispose();
    }

    // What came live while nobody followed is missing in what is known.
    private async Task Fetch(bool isLive, CancellationToken ended)
    {
        OnlineAsyncResult<DeckScoreHistory> score = await scores.GetDeckScoreAsync(zarnEvent.Id, invalidate: isLive, ended);
        if (!score.IsSuccess || ended.IsCancellationRequested)
            return;
        // What comes live is added to what the manager knows.
        _fetched = isLive ? null : score.Result;
        Tell();
    }

    private void Take(Guid eventId)
    {
        if (eventId == zarnEvent.Id)
            Tell();
    }
}
