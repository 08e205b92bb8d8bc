namespace Zarn.League.Football.Seasons;

/// <summary>Something that is counted in yards and talked about when there are many of them.</summary>
/// <param name="Headline">The verb, in the present.</param>
/// <param name="Great">From here on a day is worth a headline when it is not the first.</param>
/// <param name="Rare">From here on it always is.</param>
internal sealed record Feat(string Headline, string Verb, string Noun, int Great, int Rare, Func<AthleteLine, int> Of)
{
    public static readonly Feat[] All =
    [
        new("throws for", "threw for", "passing", 300, 390, line => line.PassingYards),
        new("runs for", "ran for", "rushing", 100, 165, line => line.RushingYards),
        new("catches passes for", "caught passes for", "receiving", 100, 165, line => line.ReceivingYards),
    ];
}
