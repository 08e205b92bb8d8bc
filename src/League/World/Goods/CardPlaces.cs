/*
 * Each added card is counted in three tables, the league's, its team's and its position's, and the
 * latter two are created when their first card arrives.
 */
namespace Zarn.League.World.Goods;

/// <summary>All cards of the first level, grouped by league, team and position, as packs need them.</summary>
internal sealed class CardPlaces
{
    private readonly Dictionary<string, CardPlace> _teams = [];
    private readonly Dictionary<Position, CardPlace> _positions = [];

    public CardPlace League { get; } = new();

    /// <summary>
    /// Throws a KeyNotFoundException for a team of which no card was added, so ask only after
    /// printing.
    /// </summary>
    public CardPlace Team(string code) => _teams[code];

    public CardPlace At(Position position) => _positions[position];

    /// <summary>
    /// Expects one call per athlete and rarity; a repeated call counts the card twice.
    /// </summary>
    public void Add(Athlete athlete, string rarity, int tier, bool top3)
    {
        if (!_teams.TryGetValue(athlete.Club, out CardPlace? team))
            _teams.Add(athlete.Club, team = new CardPlace(athlete.Club));
        if (!_positions.TryGetValue(athlete.Position, out CardPlace? position))
            _positions.Add(athlete.Position, position = new CardPlace($"{athlete.Position}"));
        League.Add(rarity, athlete.Position, tier, top3);
        team.Add(rarity, athlete.Position, tier, top3);
        position.Add(rarity, athlete.Position, tier, top3);
    }
}
