namespace Zarn.League.Football;

/// <summary>The start of the next play: who has the ball, where, and how far they have to go.</summary>
/// <param name="Team">The side with the ball; the kicking side of a kick-off.</param>
/// <param name="ToEndZone">Yards to the goal line that <paramref name="Team"/> attacks.</param>
public readonly record struct Snap(SnapKind Kind, Side Team, int Down, int Distance, int ToEndZone)
{
    public static Snap Kickoff(Side kicking, int toEndZone = Field.KickoffToEndZone) =>
        new(SnapKind.Kickoff, kicking, 0, 0, toEndZone);

    public static Snap Try(Side team) => new(SnapKind.Try, team, 0, 0, Field.TryKickToEndZone);

    public static Snap FirstDown(Side team, int toEndZone) =>
        new(SnapKind.Scrimmage, team, 1, Math.Min(Field.ForFirstDown, toEndZone), toEndZone);

    /// <summary>The next down, when the ball has moved by so many yards and the same side keeps it.</summary>
    public Snap After(int gained)
    {
        int toEndZone = ToEndZone - gained;
        if (gained >= Distance)
            return FirstDown(Team, toEndZone);
        const int lastDown = 4;
        return Down == lastDown
            ? FirstDown(Team.Other(), Field.Length - toEndZone)
            : this with { Down = Down + 1, Distance = Distance - gained, ToEndZone = toEndZone };
    }

    /// <summary>The same down again, when a foul has moved the ball.</summary>
    public Snap Again(int gained) =>
        this with { Distance = Distance - gained, ToEndZone = ToEndZone - gained };
}

/// <summary>The three ways in which a play can start.</summary>
public enum SnapKind
{
    Kickoff,
    Scrimmage,
    Try,
}

/// <summary>The coach's choice for the next play.</summary>
internal enum PlayCall
{
    Run,
    Pass,
    Punt,
    FieldGoal,
    Kneel,
    Spike,
}
