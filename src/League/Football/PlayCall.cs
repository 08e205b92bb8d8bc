namespace Zarn.League.Football;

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
