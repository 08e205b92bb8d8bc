using Zarn.GameCenter.Field;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Lineup;

/// <summary>The game in which an athlete plays, as it matters to him.</summary>
/// <param name="schedule">The game.</param>
/// <param name="team">His club.</param>
/// <param name="plays">All that has happened, oldest first.</param>
internal sealed class AthleteGame(GameplaySchedule schedule, TeamId team, IReadOnlyList<EventPlayData> plays)
{
    private const int Halftime = 2;

    private readonly EventPlayData? _last = plays.LastOrDefault(static play => !play.Play.IsTvBreak);

    public GameplaySchedule Schedule => schedule;

    public IReadOnlyList<EventPlayData> Plays => plays;

    /// <summary>The last play with a ball in it, to tell whether there is another one.</summary>
    public uint? LastPlayId { get; } = plays.LastOrDefault(static play => play.Play.PlayType is not (KtzPlayType.Timeout or KtzPlayType.EndQuarter))?.Play.PlayId;

    /// <summary>Who plays next, and from where.</summary>
    public NextPlayInfos Next { get; } = plays.LastOrDefault(static play => !play.Play.IsTvBreak) is { } last ? NextPlay.After(last) : default;

    public int RoadScore => _last?.Play.AwayScore ?? 0;

    public int HomeScore => _last?.Play.HomeScore ?? 0;

    public bool IsOver => schedule.Status == ScheduleStatus.Ended || _last is { Play.PlayType: KtzPlayType.EndGame };

    /// <summary>Whether the league lets one help those who play in it.</summary>
    public bool IsRunning => schedule.Status == ScheduleStatus.Live && _last is not null && !IsOver;

    /// <summary>Whether his side has the ball, or is about to get it.</summary>
    public bool HasBall => Next.Type switch
    {
        NextZoneType.NotAvailable => false,
        NextZoneType.Kickoff => Next.TeamNext != team,
        _ => Next.TeamNext == team,
    };

    /// <summary>Whether he may earn points with the next play. Before the first one and at half-time everybody may.</summary>
    public bool IsHisTurn => !IsOver && (HasBall || Next.Type == NextZoneType.NotAvailable || _last is { Play: { PlayType: KtzPlayType.EndQuarter, Quarter: Halftime } });

    public bool HasScoredTouchdown => _last?.IsTouchdown(team) == true;

    public bool IsInRedZone => !IsOver && HasBall && Next.Type == NextZoneType.Normal && Next.YardsToEndZone <= EventPlayData.RedZonePosition;
}
