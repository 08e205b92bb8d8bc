namespace Zarn.League.Football;

/// <summary>What the next play starts from: who has the ball, where, and what is asked of them.</summary>
/// <param name="Team">Who has the ball; on kick-offs the kicking side.</param>
/// <param name="ToEndZone">Yards to the goal line that <paramref name="Team"/> attacks.</param>
public readonly record struct Snap(SnapKind Kind, Side Team, int Down, int Distance, int ToEndZone)
{
    public static Snap Kickoff(Side kicking, int toEndZone = Field.KickoffToEndZone) =>
        new(SnapKind.Kickoff, kicking, 0, 0, toEndZone);

    public static Snap Try(Side team) => new(SnapKind.Try, team, 0, 0, Field.TryKickToEndZone);

    public static Snap FirstDown(Side team, int toEndZone) =>
        new(SnapKind.Scrimmage, team, 1, Math.Min(Field.ForFirstDown, toEndZone), toEndZone);

    /// <summary>The down after this one when the ball moved by so many yards and stayed with its team.</summary>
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

    /// <summary>The same down again, from where a foul put the ball.</summary>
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

/// <summary>What the coach of the side with the ball asks for.</summary>
internal enum PlayCall
{
    Run,
    Pass,
    Punt,
    FieldGoal,
    Kneel,
    Spike,
}
