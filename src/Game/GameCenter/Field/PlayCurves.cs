/*
 * Turns the statistics lines of one play into the curves drawn on the field, with Of as the entry.
 * Of makes a short-lived instance per play, which reads the lines in order and keeps the ball's
 * exact spot in _ball. A line can move the ball (Move), draw a flight that leaves it where it is
 * (Fly, KickAtPosts) or put an icon on the latest curve (Mark), so the order of the lines decides
 * the result. Positions count yards from the visitors' goal line, hence the home team plays
 * towards 0; Add turns them into fractions of the field's length.
 */
using Zarn.SportsData;
using Zarn.SportsData.Plays;

namespace Zarn.GameCenter.Field;

/// <summary>Follows the ball through the statistics of a play, and turns its way into curves.</summary>
public sealed class PlayCurves
{
    private const int EndZoneYards = 10;
    /// <summary>
    /// How far past the goal line a curve is drawn once the ball reaches it. Only the picture is
    /// stretched; _ball keeps its own value.
    /// </summary>
    private const int IntoEndZone = PlayByPlayUtils.YardsAfterEndLineForScoring;
    /// <summary>
    /// Incomplete passes and blocked kicks are drawn with these fixed lengths, because Follow
    /// doesn't use the yards of their lines.
    /// </summary>
    private const int IncompleteYards = 20;
    private const int BlockedYards = 3;
    /// <summary>
    /// Already fractions of the field's length, unlike the yards above, so BarOf doesn't pass them
    /// through PointAt.
    /// </summary>
    private const float BarStart = 0.02f, BarEnd = 0.98f;
    private const float GoalHeight = 1.8f, IncompleteHeight = 0.6f, LowestHeight = 0.3f;

    private readonly PlayData _play;
    private readonly TeamId _home;
    private readonly bool _isFumbleLost;
    private readonly List<Curve> _curves = [];

    /// <summary>Where the ball is, in yards from the visitors' goal line.</summary>
    private int _ball;

    private PlayCurves(EventPlayData play, TeamId home)
    {
        (_play, _home, _ball) = (play.Play, home, play.GetAttackPosition(home));
        // Stays false if the team picks up its own fumble. If true, the run before the loss turns
        // orange.
        _isFumbleLost = PlayByPlayUtils.IsFumble(play) && PlaySentences.FumbleRecoveredBy(play) != _play.Team;
    }

    /// <summary>The curves in their order; none if the ball wasn't moved.</summary>
    public static IReadOnlyList<Curve> Of(EventPlayData play, TeamId home)
    {
        // A stop in play has no ball to follow: it gives one bar across the field, or nothing in a
        // television break.
        if (play.Play.PlayType == KtzPlayType.Timeout)
            return play.Play.IsTvBreak ? [] : [BarOf(play.Play)];
        PlayCurves way = new(play, home);
        foreach (PlayStats line in play.Play.PlayStats ?? [])
            way.Follow(line);
        return way._curves;
    }

    private static Curve BarOf(PlayData play) => new()
    {
        Type = play.HasLine(StatType.TeamTimeout) ? CurveType.TimeOut : CurveType.TwoMinWarning,
        Color = CurveColor.White,
        TeamPlaying = play.Team,
        StartPoint = BarStart,
        EndPoint = BarEnd,
    };

    private void Follow(PlayStats line)
    {
        // A type without a case, or whose condition fails, draws nothing and leaves the ball where
        // it is.
        switch (line.Type)
        {
            case >= StatType.RushingYards and <= StatType.RushingYardsNoRushTD:
                Move(line.Team, line.Yards, CurveType.Flat, _isFumbleLost ? CurveColor.Orange : null);
                break;
            // A spike is a pass with no yards, and gets no curve.
            case StatType.PassingYards or StatType.PassingYardsTD when _play.PlayStats is not [{ Yards: 0 }]:
                // The condition above matches only a play whose sole line has no yards. A pass for
                // 0 yards with a second line beside it still gets a short curve.
                Move(line.Team, line.Yards, CurveType.Solid);
                break;
            case StatType.PassIncomplete:
                Fly(line.Team, IncompleteYards, CurveType.Solid, IconType.Fail, IncompleteHeight);
                break;
            case StatType.PassLength:
                Move(line.Team, line.Yards, CurveType.Solid, CurveColor.Orange, IconType.Interception);
                break;
            case StatType.SackYardsOffense:
                // The yards of a sack are negative, such as -9, so the arrow points backwards and
                // Move colours it red.
                Move(line.Team, line.Yards, CurveType.Arrow);
                break;
            case StatType.KickoffYards or StatType.KickoffYardsEndZone or StatType.KickoffYardsTouchback
                or StatType.PuntYards or StatType.PuntYardsEndZone or StatType.PuntYardsTouchback:
                Move(line.Team, line.Yards, CurveType.Dotted, CurveColor.Orange);
                break;
            case StatType.PuntBlocked or StatType.FieldGoalBlockedYards or StatType.ExtraPointBlocked:
                Fly(line.Team, BlockedYards, CurveType.Dotted, IconType.Blocked, LowestHeight);
                break;
            case StatType.FieldGoalYards or StatType.ExtraPoint:
                KickAtPosts(line.Team, IconType.Ball);
                break;
            case StatType.FieldGoalMissedYards or StatType.ExtraPointFailed:
                KickAtPosts(line.Team, IconType.Fail);
                break;
            case StatType.TwoExtraPointsRush or StatType.TwoExtraPointsRushFailed:
                TryForTwo(line, CurveType.Flat);
                break;
            case StatType.TwoExtraPointsPass or StatType.TwoExtraPointsPassFailed:
                TryForTwo(line, CurveType.Solid);
                break;
            case StatType.PenaltyYards when line.Yards != 0:
                // The line names the team that fouled and counts its loss as positive, hence the
                // minus. 12 yards against the defence thus bring the attack 12 yards forward.
                Move(line.Team, -line.Yards, CurveType.Penalty, CurveColor.Yellow);
                break;
            // The feed doesn't say where a blocked kick was picked up, only where the play ended.
            case StatType.MiscellaneousYards or StatType.MiscellaneousYardsTD:
                // YardsGained is seen from the attacking team, so the sign turns when the other
                // team has the ball: -20 becomes 20 yards forward for them.
                Move(line.Team, line.Team == _play.Team ? _play.YardsGained : -_play.YardsGained, CurveType.Flat);
                break;
            case StatType.FumbleForced or StatType.FumbleNotForced or StatType.FumbleOutOfBound:
                Mark(IconType.Fumble);
                break;
            case StatType.SafetyDefense:
                Mark(IconType.Safety);
                break;
            // A return without yards gets no curve, whereas a run without yards gets Move's short
            // one.
            case var type when IsReturn(type) && line.Yards != 0:
                Move(line.Team, line.Yards, CurveType.Flat);
                break;
        }
    }

    /// <summary>
    /// The ranges, like the one for runs in Follow, rely on the order of StatType: a member
    /// inserted between their ends is drawn as well.
    /// </summary>
    private static bool IsReturn(StatType type) => type
        is (>= StatType.InterceptionYards and <= StatType.InterceptionYardsNoInterceptionTD)
        or (>= StatType.PuntReturnYards and <= StatType.PuntReturnYardsNoReturnTD)
        or (>= StatType.KickoffReturnYards and <= StatType.KickoffReturnYardsNoReturnTD)
        or (>= StatType.OwnRecoveringBall and <= StatType.OpponentRecoveringBallLateralPassTD);

    /// <summary>
    /// Moves the ball by the exact yards, but draws from and to the widened ends. The two are kept
    /// apart so that the stretch for short plays doesn't add up over several lines.
    /// </summary>
    private void Move(TeamId team, int yards, CurveType type, CurveColor? color = null, IconType icon = IconType.Ball)
    {
        // A play with hardly any yards still gets a short line, so that it is visible.
        PlayByPlayUtils.GetYardStartAndDistanceForNoGain(0, yards, out int behind, out int seen);
        int from = _ball + Forward(team, behind);
        int to = from + Forward(team, seen);
        _ball += Forward(team, yards);
        // The ball must land exactly on the goal line, so only the move that ends there turns
        // green, not the earlier ones of the same scoring play.
        bool scores = _play.IsScoringPlay && _ball == GoalOf(team);
        // Applies at both ends and to both teams. A home kick of 65 yards from 65 lands on 0 and
        // is drawn to -IntoEndZone.
        if (_ball is <= 0 or >= EventPlayData.TerrainSize)
            to = _ball <= 0 ? -IntoEndZone : EventPlayData.TerrainSize + IntoEndZone;
        float height = type is CurveType.Solid or CurveType.Dotted ? HeightOf(yards) : 0;
        // A colour given by the caller wins, then green for a score, red for a loss and white for
        // the rest.
        Add(team, from, to, type, color ?? (scores ? CurveColor.Green : yards < 0 ? CurveColor.Red : CurveColor.White), icon, height);
    }

    /// <summary>Draws a ball through the air that doesn't move the game on, such as an incomplete pass.</summary>
    private void Fly(TeamId team, int yards, CurveType type, IconType icon, float height) =>
        Add(team, _ball, WithinPosts(_ball + Forward(team, yards)), type, CurveColor.White, icon, height);

    /// <summary>
    /// The full field plus an end zone reaches past the posts from any spot on the field, and
    /// WithinPosts cuts it off there. The ball itself stays, as in Fly.
    /// </summary>
    private void KickAtPosts(TeamId team, IconType icon) =>
        Add(team, _ball, WithinPosts(_ball + Forward(team, EventPlayData.TerrainSize + EndZoneYards)), CurveType.Dotted,
            _play.IsScoringPlay ? CurveColor.Green : CurveColor.White, icon, GoalHeight);

    /// <summary>
    /// A successful try covers just the distance to the goal line, so that Move sees a score and
    /// draws it green. A failed one has 0 yards and becomes a short line.
    /// </summary>
    private void TryForTwo(PlayStats line, CurveType type) => Move(
        line.Team, _play.IsScoringPlay ? Math.Abs(GoalOf(line.Team) - _ball) : 0, type, icon: _play.IsScoringPlay ? IconType.Ball : IconType.Fail);

    private void Mark(IconType icon)
    {
        // Without a curve there is nothing to carry the icon, and it is dropped.
        if (_curves.Count > 0)
            _curves[^1] = _curves[^1] with { Icon = icon };
    }

    // Each curve begins where the one before it ends on the screen.
    private void Add(TeamId team, int from, int to, CurveType type, CurveColor color, IconType icon, float height) => _curves.Add(new Curve
    {
        Type = type,
        Color = color,
        Icon = icon,
        TeamPlaying = team,
        StartPoint = _curves.Count > 0 ? _curves[^1].EndPoint : PointAt(from),
        EndPoint = PointAt(to),
        Height = height,
    });

    private int Forward(TeamId team, int yards) => team == _home ? -yards : yards;

    private int GoalOf(TeamId team) => team == _home ? 0 : EventPlayData.TerrainSize;

    /// <summary>
    /// Ends a flight at the back of the end zone: 20 yards from 5 towards 0 would give -15 and
    /// become -10.
    /// </summary>
    private static int WithinPosts(int yards) => Math.Clamp(yards, -EndZoneYards, EventPlayData.TerrainSize + EndZoneYards);

    /// <summary>
    /// 0 is the visitors' goal line and 1 the home team's; spots in the end zones fall outside that
    /// range. The cast prevents a whole-number division.
    /// </summary>
    private static float PointAt(int yards) => yards / (float)EventPlayData.TerrainSize;

    /// <summary>
    /// The bounds are exclusive: 30 yards give 0.8 and 31 give 1. Losses count by their length.
    /// </summary>
    private static float HeightOf(int yards) => Math.Abs(yards) switch
    {
        > 30 => 1,
        > 20 => 0.8f,
        > 10 => 0.6f,
        > 0 => 0.4f,
        _ => LowestHeight,
    };
}
