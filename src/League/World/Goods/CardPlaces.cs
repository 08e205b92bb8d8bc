namespace Zarn.League.World.Goods;

/// <summary>All cards of the first level, sorted by where packs look for them.</summary>
internal sealed class CardPlaces
{
    private readonly Dictionary<string, CardPlace> _clubs = [];
    private readonly Dictionary<Position, CardPlace> _positions = [];

    public CardPlace League { get; } = new();

    public CardPlace Club(string code) => _clubs[code];

    public CardPlace At(Position position) => _positions[position];

    public void Add(Athlete athlete, string rarity, int tier, bool top3)
    {
        if (!_clubs.TryGetValue(athlete.Club, out CardPlace? club))
            _clubs.Add(athlete.Club, club = new CardPlace(athlete.Club));
        if (!_positions.TryGetValue(athlete.Position, out CardPlace? position))
            _positions.Add(athlete.Position, position = new CardPlace($"{athlete.Position}"));
        League.Add(rarity, athlete.Position, tier, top3);
        club.Add(rarity, athlete.Position, tier, top3);
        position.Add(rarity, athlete.Position, tier, top3);
    }
}
