using System.Text.Json.Serialization;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.World;

namespace Zarn.League.Lineups;

/// <summary>The cards that a manager sends into an event, and what is done with them while it runs. Kept as it stands here.</summary>
internal sealed record Lineup
{
    /// <summary>Stays the same when the line-up is replaced.</summary>
    public required Guid Id { get; init; }
    public required Guid EventId { get; init; }
    public required Guid ProfileId { get; init; }
    public required LineupCard[] Active { get; init; }
    public required LineupCard[] Bench { get; init; }

    /// <summary>Of the active cards.</summary>
    public required int Salary { get; init; }

    /// <summary>Whether registering took the cards out of the owner's collection.</summary>
    public bool HoldsCopies { get; init; }

    /// <summary>Adrenaline spent on modifiers.</summary>
    public int AdrenalineSpent { get; init; }
    public AppliedModifier[] Modifiers { get; init; } = [];
    public AppliedBooster[] Boosters { get; init; } = [];

    /// <summary>Whether its cards have gone back to their owner after the event.</summary>
    [JsonIgnore]
    public bool Redeemed { get; init; }

    [JsonIgnore]
    public IEnumerable<LineupCard> Cards => Active.Concat(Bench);
}

/// <summary>A card in a line-up.</summary>
/// <param name="HashCode">Tells it from all others in the line-up, even from the same card, and goes with it through swaps.</param>
/// <param name="Fielded">Since when it is or was on the field. Nobody comes back once he was benched.</param>
internal sealed record LineupCard(int HashCode, Guid CardId, DateTime LastUpdate, DateTime? Fielded = null, DateTime? Benched = null)
{
    /// <summary>The card as it was when it was registered.</summary>
    public CardFace Face { get; init; } = new();

    /// <summary>Whether what happens at a moment counts for the line-up.</summary>
    public bool PlaysAt(DateTime moment) => Fielded < moment && !(Benched < moment);

    public bool WasFieldedBy(DateTime moment) => Fielded <= moment;
}

/// <summary>What a line-up needs to know of a card, whatever becomes of the card itself.</summary>
internal sealed record CardFace
{
    public Guid Athlete { get; init; }
    public string Club { get; init; } = "";
    public Position Position { get; init; }
    public string Type { get; init; } = "";

    /// <summary>The fraction that it adds to a line of the points table, by the line's name.</summary>
    public Dictionary<string, decimal> Adds { get; init; } = [];

    public static CardFace Of(Card card) => new()
    {
        Athlete = card.ZarnId,
        Club = card.Team,
        Position = card.Pos,
        Type = card.CardType,
        Adds = card.Abilities.GroupBy(ability => ability.Name, ability => (decimal)ability.Value).ToDictionary(ability => ability.Key, ability => ability.Sum()),
    };

    /// <summary>As much of the card as the rules of an event look at.</summary>
    public Card ToCard() => new() { ZarnId = Athlete, Name = "", FirstName = "", LastName = "", Number = "", Team = Club, Pos = Position, CardType = Type };
}

/// <summary>A modifier as it was when it was applied.</summary>
/// <param name="CardHashCode">The card that it makes stronger.</param>
/// <param name="Start">A whole second.</param>
/// <param name="Seconds">Of the game clock.</param>
internal sealed record AppliedModifier(
    int HashCode, int CardHashCode, int Slot, Guid CardId, Guid ModifierId, string GameId, DateTime Start, int Seconds, Boost[] Boosts)
{
    /// <summary>What the client recognises its points by.</summary>
    public ScoreAction Action => Boosts.Length > 0 ? ModifierActions.Of(Boosts[0].Ability) : ScoreAction.None;
}

/// <param name="Factor">1.5 is half as much again.</param>
internal sealed record Boost(string Ability, decimal Factor);

/// <summary>A coach booster in a game.</summary>
/// <param name="Start">A whole second.</param>
/// <param name="Seconds">Of the game clock.</param>
/// <param name="Share">What it adds to all points: 0.25 is a quarter more.</param>
/// <param name="First">
/// Number of the play with which it begins, where the league itself has called the coach: a game that nobody watches ends at once, and
/// then no time tells its plays apart.
/// </param>
internal sealed record AppliedBooster(string GameId, DateTime Start, int Seconds, decimal Share, int? First = null)
{
    /// <summary>The plays that it covers; null as long as there is none.</summary>
    /// <param name="told">How many plays there are so far.</param>
    public EffectSpan? In(GameRun game, int told) =>
        First is { } first ? EffectSpan.From(game, first, Seconds, told) : EffectSpan.Of(game, Start, Seconds, told);
}
