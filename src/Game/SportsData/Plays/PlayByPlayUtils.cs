namespace Zarn.SportsData.Plays;

/// <summary>
/// Calculates from a play where the ball is and where it goes next. A spot is a yard line from 0 to 50, with the team in whose half it lies.
/// </summary>
public static class PlayByPlayUtils
{
    public const int KickoffTouchbackYard = 30;
    public const int KickoffOutOfBoundsYard = 40;
    public const int PuntTouchbackYard = 20;
    public const int FieldGoalKick = 8;
    public const int ExtraPointStart = 15;
    public const int YardsAfterEndLineForScoring = 5;
    public const int YardsForFirstDown = 10;
    public const int FirstDown = 1;

    private const int LastDown = 4;
    private const int Midfield = 50;
    private const int FieldLength = 100;
    private const int ShortestVisibleMove = 2;

    /// <summary>The yard line after <paramref name="distance"/> yards towards midfield and over it.</summary>
    public static int ComputeNextStartLine(int yardLine, int distance) => Fold(yardLine + distance);

    /// <summary>Gives a play with hardly any yards a short line, so that it is visible on the field.</summary>
    public static void GetYardStartAndDistanceForNoGain(int yardStart, int distance, out int yardResult, out int distanceResult) =>
        (yardResult, distanceResult) = distance switch
        {
            0 or 1 => (yardStart - 1, ShortestVisibleMove),
            -1 => (yardStart + 1, -ShortestVisibleMove),
            _ => (yardStart, distance),
        };

    /// <summary>The code of the team in whose half the ball is; empty at midfield.</summary>
    public static string GetTerritory(EventPlayData play) =>
        play.Play.YardLine == Midfield ? "" : TeamsDatas.GetTeamDataById(play.Play.YardLineTerritory)?.TeamAbbreviation ?? "";

    /// <summary>The team that has the ball next, if the play has only moved it.</summary>
    public static TeamId GetNextTeamBall(EventPlayData play) => IsTurnoverOnDowns(play.Play) ? play.Play.Opponent : play.Play.Team;

    public static int GetNextDown(EventPlayData play) =>
        IsFirstDownReached(play.Play) || play.Play.Down >= LastDown ? FirstDown : play.Play.Down + 1;

    /// <summary>The yards to a first down at the next play. The goal line may be nearer.</summary>
    public static int NextYardToDo(EventPlayData play) =>
        play.Play.Down == 0 || IsFirstDownReached(play.Play) || IsTurnoverOnDowns(play.Play)
            ? YardsForFirstDown
            : play.Play.Distance - play.Play.YardsGained;

    /// <summary>The yard line at which the next play starts.</summary>
    public static int GetNextStartLine(EventPlayData play) => GetNextStartLine(play, play.Play.YardsGained);

    public static int GetNextStartLine(EventPlayData play, int yardsGained) => yardsGained > FieldLength
        ? play.Play.YardLine
        : GetNextStartLine(play, play.Play.YardLine, yardsGained, play.Play.YardLineTerritory, out _);

    /// <summary>The spot <paramref name="distance"/> yards further, in the direction of the team with the ball.</summary>
    public static int GetNextStartLine(EventPlayData play, int yardLine, int distance, TeamId currentTerritory, out TeamId territory)
    {
        PlayData data = play.Play;
        int toGoal = (currentTerritory == data.Team ? FieldLength - yardLine : yardLine) - distance;
        territory = toGoal > Midfield ? data.Team : data.Opponent;
        return Fold(toGoal);
    }

    /// <summary>The code of the team in whose half the next play starts; empty when it starts at midfield.</summary>
    public static string GetNextZone(int startLine, EventPlayData play)
    {
        if (startLine == Midfield)
            return "";
        GetNextStartLine(play, play.Play.YardLine, play.Play.YardsGained, play.Play.YardLineTerritory, out TeamId territory);
        return territory.ToString();
    }

    /// <summary>The yards that a return for a touchdown covers from the given spot.</summary>
    public static int GetReturnTouchdownYardsForCurve(EventPlayData play, TeamId territory, int yardLine) =>
        territory == play.Play.Opponent ? FieldLength - yardLine : yardLine;

    /// <summary>The text while the game is interrupted.</summary>
    public static TextData GetLocalizedAwaiting(EventPlayData play) =>
        play.Play.Quarter < GameTimeCompute.FirstOverTimeQuarter ? Texts.PlayByPlay_Awaiting : Texts.PlayByPlay_AwaitingOT;

    public static bool IsKickOff(EventPlayData play) => play.Play.PlaySubType == KtzPlaySubType.Kickoff;

    public static bool IsTwoPointConversion(EventPlayData play) => play.Play.PlayStats is [{ Type: var first }, ..] && first is
        StatType.TwoExtraPointsRush or StatType.TwoExtraPointsRushFailed
        or StatType.TwoExtraPointsPass or StatType.TwoExtraPointsPassFailed
        or StatType.TwoExtraPointsReception or StatType.TwoExtraPointsReceptionFailed;

    public static bool IsFumble(EventPlayData play) =>
        play.Play.HasLine(StatType.FumbleForced, StatType.FumbleNotForced, StatType.FumbleOutOfBound);

    public static bool IsSack(EventPlayData play) => play.Play.HasLine(StatType.SackYardsOffense);

    public static bool IsSafety(EventPlayData play) => play.Play.HasLine(StatType.SafetyDefense);

    public static bool IsCompletePass(EventPlayData play) => play.Play.HasLine(StatType.PassingYards, StatType.PassingYardsTD);

    public static bool IsRushingYards(EventPlayData play) => play.Play.HasLine(StatType.RushingYards, StatType.RushingYardsTD);

    /// <summary>The yards lost by a sack, as a positive number.</summary>
    public static int GetPassingSackYards(EventPlayData play) => Math.Abs(play.Play.YardsOf(StatType.SackYardsOffense));

    public static int GetPassingYards(EventPlayData play) => play.Play.YardsOf(StatType.PassingYards, StatType.PassingYardsTD);

    public static int GetRushingYards(EventPlayData play) => play.Play.YardsOf(StatType.RushingYards, StatType.RushingYardsTD);

    public static int GetKickoffYards(EventPlayData play) =>
        play.Play.YardsOf(StatType.KickoffYards, StatType.KickoffYardsEndZone, StatType.KickoffYardsTouchback);

    public static int GetKickoffReturnYards(EventPlayData play) =>
        play.Play.YardsOf(StatType.KickoffReturnYards, StatType.KickoffReturnYardsTD);

    /// <summary>The return yards of all athletes who carried the ball.</summary>
    public static int GetKickoffTotalReturnYards(EventPlayData play) => (play.Play.PlayStats ?? [])
        .Where(static line => line.Type is StatType.KickoffReturnYards or StatType.KickoffReturnYardsTD
            or StatType.KickoffReturnYardsNoReturn or StatType.KickoffReturnYardsNoReturnTD)
        .Sum(static line => line.Yards);

    public static int GetPuntDistance(EventPlayData play) => play.Play.YardsOf(StatType.PuntYards);

    public static int GetPuntReturnYards(EventPlayData play) => play.Play.YardsOf(StatType.PuntReturnYards, StatType.PuntReturnYardsTD);

    private static bool IsFirstDownReached(PlayData play) => play.YardsGained >= play.Distance;

    private static bool IsTurnoverOnDowns(PlayData play) => play.Down >= LastDown && !IsFirstDownReached(play);

    private static int Fold(int yards) => yards > Midfield ? FieldLength - yards : yards;
}
