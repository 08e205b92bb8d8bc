namespace Zarn.League.Football.Seasons;

/// <summary>A kind of performance that makes news when an athlete has many yards of it.</summary>
/// <param name="Headline">The verb of the headline, in the present tense.</param>
/// <param name="Great">The yards from which a game makes news if the athlete has had another such game before.</param>
/// <param name="Rare">The yards from which it always makes news.</param>
internal sealed record Feat(string Headline, string Verb, string Noun, int Great, int Rare, Func<AthleteLine, int> Of)
{
    public static readonly Feat[] All =
    [
        new("throws for", "threw for", "passing", 300, 390, line => line.PassingYards),
        new("runs for", "ran for", "rushing", 100, 165, line => line.RushingYards),
        new("catches passes for", "caught passes for", "receiving", 100, 165, line => line.ReceivingYards),
    ];
}
