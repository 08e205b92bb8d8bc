namespace Zarn.League.Tests.Economy;

/// <summary>How often and how well a simulated player plays.</summary>
/// <param name="Pause">Days from one session to the next.</param>
/// <param name="Events">How many events the player enters in a session.</param>
/// <param name="Skill">
/// How much better the line-ups do than the average, in standard deviations of an event's scores, which are about 12 points. Choosing
/// well is worth 0.15, the coach booster and modifiers together another 0.5.
/// </param>
internal sealed record Habit(string Name, int Pause, int Events, double Skill)
{
    public override string ToString() => Name;
}
