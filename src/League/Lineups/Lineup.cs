using System.Text.Json.Serialization;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.World;

namespace Zarn.League.Lineups;

/// <summary>The cards that a player sends into an event, with the swaps and boosters made during it. It is saved in this form.</summary>
internal sealed record Lineup
{
    /// <summary>Stays the same when the player registers another line-up for the event.</summary>
    public required Guid Id { get; init; }
    public required Guid EventId { get; init; }
    public required Guid ProfileId { get; init; }
    public required LineupCard[] Active { get; init; }
    public required LineupCard[] Bench { get; init; }

    /// <summary>The sum of the active cards' salaries.</summary>
    public required int Salary { get; init; }

    /// <summary>Whether the cards were taken out of the owner's collection, and go back there after the event.</summary>
    public bool HoldsCopies { get; init; }

    /// <summary>Adrenaline spent on modifiers.</summary>
    public int AdrenalineSpent { get; init; }
    public AppliedModifier[] Modifiers { get; init; } = [];
    public AppliedBooster[] Boosters { get; init; } = [];

    /// <summary>Whether the cards have gone back to their owner.</summary>
    [JsonIgnore]
    public bool Redeemed { get; init; }

    [JsonIgnore]
    public IEnumerable<LineupCard> Cards => Active.Concat(Bench);
}

/// <summary>A card in a line-up.</summary>
/// <param name="HashCode">Identifies the card in this line-up, even beside another copy of it, and stays the same through swaps.</param>
/// <param name="Fielded">When it came onto the field; null when it never did. A card that has been benched can't come back.</param>
internal sealed record LineupCard(int HashCode, Guid CardId, DateTime LastUpdate, DateTime? Fielded = null, DateTime? Benched = null)
{
    /// <summary>The card's data from when it was registered.</summary>
    public CardFace Face { get; init; } = new();

    /// <summary>Whether the card was on the field at a moment, so that its points count.</summary>
    public bool PlaysAt(DateTime moment) => Fielded < moment && !(Benched < moment);

    public bool WasFieldedBy(DateTime moment) => Fielded <= moment;
}

/// <summary>The card's data that the line-up needs. Saved with it, because the card may change later.</summary>
internal sealed record CardFace
{
    public Guid Athlete { get; init; }
    public string Club { get; init; } = "";
    public Position Position { get; init; }
    public string Type { get; init; } = "";

    /// <summary>The shares that the card adds, by the name of the rule in the points table.</summary>
    public Dictionary<string, decimal> Adds { get; init; } = [];

    public static CardFace Of(Card card) => new()
    {
        Athlete = card.ZarnId,
        Club = card.Team,
        Position = card.Pos,
        Type = card.CardType,
        Adds = card.Abilities.GroupBy(ability => ability.Name, ability => (decimal)ability.Value).ToDictionary(ability => ability.Key, ability => ability.Sum()),
    };

    /// <summary>A card with only the members that the rules of events need.</summary>
    public Card ToCard() => new() { ZarnId = Athlete, Name = "", FirstName = "", LastName = "", Number = "", Team = Club, Pos = Position, CardType = Type };
}

/// <summary>A modifier on a card, with its data from when it was applied.</summary>
/// <param name="CardHashCode">The card that it strengthens.</param>
/// <param name="Start">In whole seconds.</param>
/// <param name="Seconds">Of the game clock.</param>
internal sealed record AppliedModifier(
    int HashCode, int CardHashCode, int Slot, Guid CardId, Guid ModifierId, string GameId, DateTime Start, int Seconds, Boost[] Boosts)
{
    /// <summary>The action by which the client recognises the modifier's points.</summary>
    public ScoreAction Action => Boosts.Length > 0 ? ModifierActions.Of(Boosts[0].Ability) : ScoreAction.None;
}

/// <param name="Factor">1.5 adds half of the points.</param>
internal sealed record Boost(string Ability, decimal Factor);

/// <summary>A coach booster that works in a game.</summary>
/// <param name="Start">In whole seconds.</param>
/// <param name="Seconds">Of the game clock.</param>
/// <param name="Share">The share that it adds to all points: 0.25 is a quarter more.</param>
/// <param name="First">
/// Number of the play with which it begins, where the league itself has called the coach: a game that nobody watches ends at once, and
/// then no time tells its plays apart.
/// </param>
internal sealed record AppliedBooster(string GameId, DateTime Start, int Seconds, decimal Share, int? First = null)
{
    /// <summary>The plays during which it works; null until there is one.</summary>
    /// <param name="told">How many plays have been told so far.</param>
    public EffectSpan? In(GameRun game, int told) =>
        First is { } first ? EffectSpan.From(game, first, Seconds, told) : EffectSpan.Of(game, Start, Seconds, told);
}
