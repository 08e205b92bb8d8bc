using Zarn.GameCenter.Field;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Games;

/// <summary>A game that runs, and what has happened last in it.</summary>
public sealed record RunningGame(GameplaySchedule Game, EventPlayData LastPlay)
{
    public NextPlayInfos Next { get; } = NextPlay.After(LastPlay);

    public bool IsOver => LastPlay.Play.PlayType == KtzPlayType.EndGame || Game.Status == ScheduleStatus.Ended;

    /// <summary>The quarter that is played, 5 and more in overtime; 0 before the first play, at half-time and after the end.</summary>
    public int Quarter => Next.Type == NextZoneType.NotAvailable || LastPlay.IsHalfTime() ? 0 : LastPlay.Play.Quarter;

    /// <summary>Whether the team attacks with the next play, so that its athletes may earn something.</summary>
    public bool Attacks(TeamId team) => !IsOver && Next is { Type: NextZoneType.Normal or NextZoneType.ExtraPoint } next && next.TeamNext == team;
}
