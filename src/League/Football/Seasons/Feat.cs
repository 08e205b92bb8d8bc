namespace Zarn.League.Football.Seasons;

/// <summary>Something that is counted in yards and talked about when there are many of them.</summary>
/// <param name="Great">From here on a day is worth a headline when it is not the first.</param>
/// <param name="Rare">From here on it always is.</param>
internal sealed record Feat(string Verb, string Noun, int Great, int Rare, Func<AthleteLine, int> Of)
{
    public static readonly Feat[] All =
    [
        new("threw for", "passing", 300, 390, line => line.PassingYards),
        new("ran for", "rushing", 100, 165, line => line.RushingYards),
        new("caught passes for", "receiving", 100, 165, line => line.ReceivingYards),
    ];
}
