using Zarn.GameCenter.Field;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Games;

/// <summary>A live game with its last play.</summary>
public sealed record RunningGame(GameplaySchedule Game, EventPlayData LastPlay)
{
    public NextPlayInfos Next { get; } = NextPlay.After(LastPlay);

    public bool IsOver => LastPlay.Play.PlayType == KtzPlayType.EndGame || Game.Status == ScheduleStatus.Ended;

    /// <summary>The current quarter, from 5 in overtime; 0 before the first play, at half-time and after the end.</summary>
    public int Quarter => Next.Type == NextZoneType.NotAvailable || LastPlay.IsHalfTime() ? 0 : LastPlay.Play.Quarter;

    /// <summary>Whether the team has the ball for the next play, so that its athletes may earn points.</summary>
    public bool Attacks(TeamId team) => !IsOver && Next is { Type: NextZoneType.Normal or NextZoneType.ExtraPoint } next && next.TeamNext == team;

    /// <summary>Whether the team has the ball close to the end zone.</summary>
    public bool IsInRedZone(TeamId team) => Attacks(team) && Next.Type == NextZoneType.Normal && Next.YardsToEndZone <= EventPlayData.RedZonePosition;
}
