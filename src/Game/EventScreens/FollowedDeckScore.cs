using Zarn.Engine;
using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens;

/// <summary>The score of the player's line-up in an event. It is fetched when the first one follows it, and comes live until the last one has gone.</summary>
internal sealed class FollowedDeckScore(ZarnEvent zarnEvent, IDeckScoreManager scores, ILiveDataManager live) : ILive<DeckScore?>
{
    private Action? _changed;
    private CancellationTokenSource? _following;
    private Guid _lineupId;

    public event Action? Changed
    {
        add
        {
            bool isFirst = _changed is null;
            _changed += value;
            if (isFirst)
                Begin();
        }

        remove
        {
            _changed -= value;
            if (_changed is null)
                End();
        }
    }

    public DeckScore? Value { get; private set; } = scores.GetLatestDeckScore(zarnEvent.Id);

    private void Begin()
    {
        if (zarnEvent.Lineup is not { } lineup)
            return;
        _following = new CancellationTokenSource();
        _lineupId = lineup.Id;
        if (zarnEvent.EventStatus == EventStatus.Live)
        {
            live.OnNewDeckScore += Take;
            live.SubscribeToDeckScore(zarnEvent.Id, _lineupId);
        }
        Background.Observe(Fetch(_following.Token));
    }

    private void End()
    {
        if (_following is null)
            return;
        _following.Cancel();
        _following.Dispose();
        _following = null;
        live.OnNewDeckScore -= Take;
        live.UnsubscribeFromDeckScore(_lineupId);
    }

    private async Task Fetch(CancellationToken ended)
    {
        OnlineAsyncResult<DeckScoreHistory> score = await scores.GetDeckScoreAsync(zarnEvent.Id, invalidate: false, ended);
        if (score.IsSuccess && !ended.IsCancellationRequested)
            Show(score.Result);
    }

    private void Take(EventDeckScoreData score)
    {
        if (score.EventId == zarnEvent.Id)
            Show(score);
    }

    private void Show(DeckScore score)
    {
        Value = score;
        Guard.Raise(_changed);
    }
}
