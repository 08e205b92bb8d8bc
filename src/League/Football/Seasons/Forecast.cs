using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Expects of a game what happens on average when it is rehearsed many times with everybody who is fit.</summary>
internal static class Forecast
{
    private const int Rehearsals = 24;

    /// <returns>Fantasy points by athlete; nobody who never gets the ball.</returns>
    public static IReadOnlyDictionary<Guid, double> Points(GameInfo game, Athlete[] away, Athlete[] home, ulong seed)
    {
        Dictionary<Guid, double> points = [];
        for (uint number = 0; number < Rehearsals; number++)
        {
            PlayedGame rehearsal = GameSimulator.Rehearse(game, away, home, Dice.Seed(seed, $"{game.GameKey} rehearsal {number}"));
            foreach ((Guid athlete, AthleteLine line) in AthleteLine.Of(rehearsal))
                points[athlete] = points.GetValueOrDefault(athlete) + (line.FantasyPoints / Rehearsals);
        }
        return points;
    }
}
