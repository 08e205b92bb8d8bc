namespace Zarn.League.Tests.Economy;

/// <summary>How somebody plays.</summary>
/// <param name="Pause">Days from one session to the next.</param>
/// <param name="Events">How many events he enters in a session.</param>
/// <param name="Skill">
/// How much better his line-ups do than the average, in standard deviations of an event's scores, about 12 points. Choosing well is
/// worth 0.15, the coach booster and modifiers together another 0.5.
/// </param>
internal sealed record Habit(string Name, int Pause, int Events, double Skill)
{
    public override string ToString() => Name;
}
