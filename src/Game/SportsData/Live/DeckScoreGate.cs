using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.SportsData.Live;

/// <summary>Holds back a score that arrives before its play, so that players don't see the points first.</summary>
/// <param name="arePlaysComing">Whether the plays of an event are subscribed. Otherwise none would come, and a score would wait for ever.</param>
/// <param name="lastPlay">The last play of a game so far.</param>
/// <param name="pass">Called with each score when it may be shown, and its number in the <see cref="DeckScoreBook"/>.</param>
internal sealed class DeckScoreGate(Func<Guid, bool> arePlaysComing, Func<GameId, EventPlayData?> lastPlay, Action<EventDeckScoreData, long> pass)
{
    private (EventDeckScoreData Score, long Number)? _held;

    public void Take(EventDeckScoreData score, long number)
    {
        Release();
        if (IsAhead(score))
            _held = (score, number);
        else
            pass(score, number);
    }

    /// <summary>Passes on the score that is held back, because a play or a newer score has come, or the plays aren't subscribed any more.</summary>
    public void Release()
    {
        if (_held is not var (score, number))
            return;
        _held = null;
        pass(score, number);
    }

    private bool IsAhead(EventDeckScoreData score)
    {
        StatsScores? latest = score.CardScores.SelectMany(card => card.StatsScores)
            .OrderByDescending(line => line.Quarter).ThenBy(line => line.QuarterRemainingSeconds).FirstOrDefault();
        if (latest is null || !arePlaysComing(score.EventId) || lastPlay(latest.GameId)?.Play is not { } play)
            return false;
        return play.Quarter < latest.Quarter || (play.Quarter == latest.Quarter && latest.QuarterRemainingSeconds < play.ClockSeconds);
    }
}
