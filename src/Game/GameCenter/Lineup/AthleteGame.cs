using Zarn.GameCenter.Field;
using Zarn.GameCenter.Games;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Lineup;

/// <summary>The game of an athlete, from his team's point of view.</summary>
/// <param name="schedule">The game.</param>
/// <param name="team">His team.</param>
/// <param name="plays">All plays so far, the oldest first.</param>
internal sealed class AthleteGame(GameplaySchedule schedule, TeamId team, IReadOnlyList<EventPlayData> plays)
{
    private readonly RunningGame _game = new(schedule,
        plays.LastOrDefault(static play => !play.Play.IsTvBreak) ?? EventPlayData.CreateBasePlayByPlay(schedule.GameKey, schedule.HomeTeam, schedule.AwayTeam));

    public GameplaySchedule Schedule => schedule;

    public IReadOnlyList<EventPlayData> Plays => plays;

    public PlayData LastPlay => _game.LastPlay.Play;

    /// <summary>The id of the last real play, to notice a new one. Time-outs and ends of quarters don't count.</summary>
    public uint? LastPlayId { get; } = plays.LastOrDefault(static play => play.Play.PlayType is not (KtzPlayType.Timeout or KtzPlayType.EndQuarter))?.Play.PlayId;

    /// <summary>The next play.</summary>
    public NextPlayInfos Next => _game.Next;

    public bool IsOver => _game.IsOver;

    /// <summary>The text while there is no next play: the game hasn't begun, or a quarter has just ended.</summary>
    public TextData Pause => LastPlay.PlayType == KtzPlayType.EndQuarter ? PlaySentences.OfPeriod(_game.LastPlay).Action : Texts.Game_AwaitingFirstPlay;

    /// <summary>Whether modifiers and boosters can be used in the game.</summary>
    public bool IsRunning => schedule.Status == ScheduleStatus.Live && plays.Count > 0 && MayGoOn;

    /// <summary>Whether his team has the ball, or is about to receive a kick-off.</summary>
    public bool HasBall => _game.Attacks(team) || (!IsOver && Next is { Type: NextZoneType.Kickoff } kickoff && kickoff.TeamNext != team);

    /// <summary>Whether he may earn points with the next play. Before the first play and at half-time all athletes count as such.</summary>
    public bool IsHisTurn => MayGoOn && (HasBall || Next.Type == NextZoneType.NotAvailable || _game.LastPlay.IsHalfTime());

    public bool HasScoredTouchdown => _game.LastPlay.IsTouchdown(team);

    public bool IsInRedZone => _game.IsInRedZone(team);

    /// <summary>Whether another play may come. Once the last quarter has ended with a winner, only the end of the game is still to be told.</summary>
    private bool MayGoOn => !IsOver && (LastPlay.PlayType != KtzPlayType.EndQuarter || Next.Type != NextZoneType.NotAvailable);
}
