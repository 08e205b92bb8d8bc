namespace Zarn.League.Tests.Economy;

/// <summary>How somebody plays.</summary>
/// <param name="Pause">Days from one session to the next.</param>
/// <param name="Events">How many events he enters in a session.</param>
/// <param name="Skill">How much better his line-ups do than the average, in standard deviations of a score.</param>
internal sealed record Habit(string Name, int Pause, int Events, double Skill)
{
    public override string ToString() => Name;
}
