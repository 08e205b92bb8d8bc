namespace Zarn.Store;

/// <summary>What a card or a modifier adds to its athlete's points.</summary>
public sealed record Ability
{
    public AbilityType Name { get; init; }

    public AbilityOperation Operation { get; init; }

    /// <summary>On a card the part that is added, 0.15 for 15 %; on a modifier the factor, 1.15 for the same.</summary>
    public double Value { get; init; }
}
