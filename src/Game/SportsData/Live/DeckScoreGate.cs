using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.SportsData.Live;

/// <summary>Holds back a score that is ahead of the plays, so that nobody sees points before the play that made them.</summary>
/// <param name="arePlaysComing">Whether anybody watches the plays of an event. Without that none would come, and a score would wait for ever.</param>
/// <param name="lastPlay">The last play of a game that has come.</param>
/// <param name="pass">Takes the scores that may be seen, each with its number in the <see cref="DeckScoreBook"/>.</param>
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

    /// <summary>Lets the held score go: a play has come, or a newer score, or nobody waits for plays any more.</summary>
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
