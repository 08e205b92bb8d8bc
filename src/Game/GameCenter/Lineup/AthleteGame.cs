using Zarn.GameCenter.Field;
using Zarn.GameCenter.Games;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Lineup;

/// <summary>The game in which an athlete plays, as it matters to him.</summary>
/// <param name="schedule">The game.</param>
/// <param name="team">His team.</param>
/// <param name="plays">All that has happened, oldest first.</param>
internal sealed class AthleteGame(GameplaySchedule schedule, TeamId team, IReadOnlyList<EventPlayData> plays)
{
    private readonly RunningGame _game = new(schedule,
        plays.LastOrDefault(static play => !play.Play.IsTvBreak) ?? EventPlayData.CreateBasePlayByPlay(schedule.GameKey, schedule.HomeTeam, schedule.AwayTeam));

    public GameplaySchedule Schedule => schedule;

    public IReadOnlyList<EventPlayData> Plays => plays;

    public PlayData LastPlay => _game.LastPlay.Play;

    /// <summary>The last play with a ball in it, to tell whether there is another one.</summary>
    public uint? LastPlayId { get; } = plays.LastOrDefault(static play => play.Play.PlayType is not (KtzPlayType.Timeout or KtzPlayType.EndQuarter))?.Play.PlayId;

    /// <summary>Who plays next, and from where.</summary>
    public NextPlayInfos Next => _game.Next;

    public bool IsOver => _game.IsOver;

    /// <summary>What there is to say while nobody is about to play: it hasn't begun, or the last quarter is over and the result still on its way.</summary>
    public TextData Pause => LastPlay.PlayType == KtzPlayType.EndQuarter ? PlaySentences.OfPeriod(_game.LastPlay).Action : Texts.Game_AwaitingFirstPlay;

    /// <summary>Whether the league lets one help those who play in it.</summary>
    public bool IsRunning => schedule.Status == ScheduleStatus.Live && plays.Count > 0 && !IsOver;

    /// <summary>Whether his side has the ball, or is about to catch it.</summary>
    public bool HasBall => _game.Attacks(team) || (!IsOver && Next is { Type: NextZoneType.Kickoff } kickoff && kickoff.TeamNext != team);

    /// <summary>Whether he may earn points with the next play. Before the first one and at half-time everybody may.</summary>
    public bool IsHisTurn => !IsOver && (HasBall || Next.Type == NextZoneType.NotAvailable || _game.LastPlay.IsHalfTime());

    public bool HasScoredTouchdown => _game.LastPlay.IsTouchdown(team);

    public bool IsInRedZone => _game.Attacks(team) && Next.Type == NextZoneType.Normal && Next.YardsToEndZone <= EventPlayData.RedZonePosition;
}
