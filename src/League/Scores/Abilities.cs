using Zarn.League.World;

namespace Zarn.League.Scores;

/// <summary>What cards add to their athletes' points.</summary>
internal static class Abilities
{
    /// <summary>The fraction that a card adds to a line of the points table.</summary>
    public static decimal Of(Card card, string fitting)
    {
        decimal sum = 0;
        foreach (Ability ability in card.Abilities)
            sum += ability.Name == fitting ? (decimal)ability.Value : 0;
        return sum;
    }
}
