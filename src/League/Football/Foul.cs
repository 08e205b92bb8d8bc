using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>A foul that somebody committed; without an athlete it is put down to the team.</summary>
/// <param name="Yards">As many as it costs before the goal line shortens it.</param>
/// <param name="Declined">The other side liked the play better as it was.</param>
public sealed record Foul(FoulKind Kind, Side By, Athlete? Athlete, int Yards, bool Declined = false)
{
    public Foul(FoulKind kind, Side by, Athlete? athlete = null)
        : this(kind, by, athlete, kind.Yards)
    {
    }

    /// <summary>
    /// No foul costs more than half the way to the goal line, except interference, which puts the ball where it happened.
    /// </summary>
    public int Walked(int toGoalLine) =>
        Math.Min(Yards, Kind == FoulKind.DefensivePassInterference ? toGoalLine - 1 : toGoalLine / 2);
}
