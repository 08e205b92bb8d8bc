using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>A foul in a game. One without an athlete counts for the whole team.</summary>
/// <param name="Yards">What it costs, before the nearness of the goal line reduces it.</param>
/// <param name="Declined">Whether the other side prefers the result of the play.</param>
public sealed record Foul(FoulKind Kind, Side By, Athlete? Athlete, int Yards, bool Declined = false)
{
    public Foul(FoulKind kind, Side by, Athlete? athlete = null)
        : this(kind, by, athlete, kind.Yards)
    {
    }

    /// <summary>
    /// The yards that the ball is moved: at most half the way to the goal line, except for pass interference, which puts the ball where
    /// it happened.
    /// </summary>
    public int Walked(int toGoalLine) =>
        Math.Min(Yards, Kind == FoulKind.DefensivePassInterference ? toGoalLine - 1 : toGoalLine / 2);
}
