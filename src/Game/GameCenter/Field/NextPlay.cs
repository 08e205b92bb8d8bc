using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>Works out from a play how the game continues, by the rules of football.</summary>
public static class NextPlay
{
    private const int Midfield = EventPlayData.TerrainSize / 2;
    private const int KickoffYard = 35;
    private const int KickoffAfterSafetyYard = 20;
    private const int MissedFieldGoalYard = 20;

    public static NextPlayInfos After(EventPlayData play) => play.Play.PlayType switch
    {
        KtzPlayType.PlayFromScrimmage or KtzPlayType.FreeKick or KtzPlayType.Try => AfterBall(play),
        KtzPlayType.Timeout or KtzPlayType.InjuryUpdate or KtzPlayType.Comment => AsCarried(play.Play),
        KtzPlayType.Game => Starting(play.Play.Quarter, AsCarried(play.Play)),
        KtzPlayType.EndQuarter when !IsDecided(play.Play) => Starting(play.Play.Quarter + 1, AsCarried(play.Play)),
        _ => default,
    };

    /// <summary>Events without a snap, such as a time-out, hold the down and the spot of the next play.</summary>
    private static NextPlayInfos AsCarried(PlayData play) => new()
    {
        Type = play switch
        {
            { Down: > 0 } => NextZoneType.Normal,
            { YardsToEndZone: < Midfield } => NextZoneType.ExtraPoint,
            _ => NextZoneType.Kickoff,
        },
        TeamNext = play.Team,
        NextDown = play.Down,
        YardToDo = play.Distance,
        StartLine = play.YardLine,
        YardLineZone = play.YardLineTerritory,
    };

    /// <summary>
    /// Marks a kick-off that starts a quarter. Within a half a new quarter changes nothing, because play goes on from the same spot.
    /// </summary>
    private static NextPlayInfos Starting(int quarter, NextPlayInfos next) =>
        next.Type == NextZoneType.Kickoff ? next with { QuarterToStart = quarter } : next;

    private static NextPlayInfos AfterBall(EventPlayData play)
    {
        PlayData data = play.Play;
        if (data.FirstLine(StatType.SafetyDefense) is { } safety)
            return Kickoff(OtherThan(safety.Team, data), KickoffAfterSafetyYard);
        if (data.PlayType == KtzPlayType.Try)
            return Kickoff(data.Team, KickoffYard);
        if (data.IsScoringPlay)
            return AfterPoints(play);
        return data.PlaySubType switch
        {
            _ when PlayByPlayUtils.IsFumble(play) => AfterLooseBall(play, PlaySentences.FumbleRecoveredBy(play)),
            _ when data.HasLine(StatType.PuntBlocked, StatType.FieldGoalBlockedYards) =>
                AfterLooseBall(play, data.FirstLine(StatType.MiscellaneousYards)?.Team ?? data.Team),
            KtzPlaySubType.Kickoff => AfterKickoff(play),
            KtzPlaySubType.Punt => AfterPunt(play),
            KtzPlaySubType.FieldGoal => AfterMissedFieldGoal(play),
            KtzPlaySubType.None => AfterFoul(play),
            _ when data.HasLine(StatType.PassingInterception) => FirstDown(play, data.Opponent, data.YardsGained),
            _ => ByYards(play),
        };
    }

    private static NextPlayInfos AfterPoints(EventPlayData play)
    {
        if (play.Play.HasLine(StatType.FieldGoalYards))
            return Kickoff(play.Play.Team, KickoffYard);
        TeamId scorer = play.IsTouchdown(play.Play.Opponent) ? play.Play.Opponent : play.Play.Team;
        return new()
        {
            Type = NextZoneType.ExtraPoint,
            TeamNext = scorer,
            StartLine = PlayByPlayUtils.ExtraPointStart,
            YardLineZone = OtherThan(scorer, play.Play),
        };
    }

    private static NextPlayInfos AfterKickoff(EventPlayData play)
    {
        PlayData data = play.Play;
        int kicked = PlayByPlayUtils.GetKickoffYards(play);
        return data switch
        {
            _ when data.HasLine(StatType.KickoffRecovery) => FirstDown(play, data.Team, kicked),
            _ when data.HasLine(StatType.KickoffYardsTouchback) => FirstDownAt(data.Opponent, PlayByPlayUtils.KickoffTouchbackYard, data.Opponent),
            _ when data.HasLine(StatType.KickoffOutOfBound) || IsOutOfSafeZone(data) =>
                FirstDownAt(data.Opponent, PlayByPlayUtils.KickoffOutOfBoundsYard, data.Opponent),
            _ => FirstDown(play, data.Opponent, kicked - PlayByPlayUtils.GetKickoffReturnYards(play) + WalkedOff(data)),
        };
    }

    private static NextPlayInfos AfterPunt(EventPlayData play) => play.Play.HasLine(StatType.PuntYardsTouchback)
        ? FirstDownAt(play.Play.Opponent, PlayByPlayUtils.PuntTouchbackYard, play.Play.Opponent)
        : FirstDown(
            play, play.Play.Opponent, PlayByPlayUtils.GetPuntDistance(play) - PlayByPlayUtils.GetPuntReturnYards(play) + WalkedOff(play.Play));

    /// <summary>The other team takes over at the spot of the kick, but not closer to its own goal line than a fixed yard.</summary>
    private static NextPlayInfos AfterMissedFieldGoal(EventPlayData play)
    {
        NextPlayInfos next = FirstDown(play, play.Play.Opponent, -PlayByPlayUtils.FieldGoalKick);
        return next.YardLineZone == next.TeamNext && next.StartLine < MissedFieldGoalYard
            ? FirstDownAt(next.TeamNext, MissedFieldGoalYard, next.TeamNext)
            : next;
    }

    /// <summary>The play is repeated from another spot, with the same down unless the foul brings a first one.</summary>
    private static NextPlayInfos AfterFoul(EventPlayData play)
    {
        PlayData data = play.Play;
        NextPlayInfos next = FirstDown(play, data.Team, data.YardsGained);
        return data.HasLine(StatType.Penalty1orTD) ? next : Down(next, data.Down, data.Distance - data.YardsGained);
    }

    /// <summary>A team that has won the ball gets a first down. If the team that had it keeps it, the play counts by its yards.</summary>
    private static NextPlayInfos AfterLooseBall(EventPlayData play, TeamId finder) =>
        finder == play.Play.Team ? ByYards(play) : FirstDown(play, finder, play.Play.YardsGained);

    private static NextPlayInfos ByYards(EventPlayData play) =>
        Down(FirstDown(play, PlayByPlayUtils.GetNextTeamBall(play), play.Play.YardsGained), PlayByPlayUtils.GetNextDown(play), PlayByPlayUtils.NextYardToDo(play));

    /// <summary>First and ten for a team, at a number of yards from where this play began, in the direction of the team that played it.</summary>
    private static NextPlayInfos FirstDown(EventPlayData play, TeamId team, int moved)
    {
        int line = PlayByPlayUtils.GetNextStartLine(play, play.Play.YardLine, moved, play.Play.YardLineTerritory, out TeamId half);
        return FirstDownAt(team, line, half);
    }

    private static NextPlayInfos FirstDownAt(TeamId team, int line, TeamId half)
    {
        NextPlayInfos spot = new() { Type = NextZoneType.Normal, TeamNext = team, StartLine = line, YardLineZone = line == Midfield ? TeamId.None : half };
        return Down(spot, PlayByPlayUtils.FirstDown, PlayByPlayUtils.YardsForFirstDown);
    }

    private static NextPlayInfos Down(NextPlayInfos spot, int down, int toDo) =>
        spot with { NextDown = down, YardToDo = Math.Min(toDo, spot.YardsToEndZone) };

    private static NextPlayInfos Kickoff(TeamId team, int line) =>
        new() { Type = NextZoneType.Kickoff, TeamNext = team, StartLine = line, YardLineZone = team };

    /// <summary>The yards for a foul during a return, in the kicking team's direction. They always go towards the offender's goal line.</summary>
    private static int WalkedOff(PlayData play) => play.FirstLine(StatType.PenaltyYards) is { } foul
        ? foul.Team == play.Team ? -foul.Yards : foul.Yards
        : 0;

    /// <summary>Whether a kick-off has landed too short.</summary>
    private static bool IsOutOfSafeZone(PlayData play)
    {
        const uint feedNumber = 99;
        return play.Penalties?.Any(foul => foul.PenaltyId == feedNumber) == true;
    }

    /// <summary>Whether the last quarter or an overtime has ended with a winner.</summary>
    private static bool IsDecided(PlayData play) => play.Quarter >= GameTimeCompute.FirstOverTimeQuarter - 1 && play.HomeScore != play.AwayScore;

    private static TeamId OtherThan(TeamId team, PlayData play) => team == play.Team ? play.Opponent : play.Team;
}
