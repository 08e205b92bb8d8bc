using System.Text.Json.Serialization;
using Zarn.SportsData;

namespace Zarn.Store.Cards;

/// <summary>An athlete's card, as a thing one owns; <see cref="UI.Cards.Card"/> is how one is drawn. Cards with the same <see cref="BaseCard.Id"/> are equal.</summary>
public sealed record CardValue : BaseCard
{
    private readonly string _firstName = "", _lastName = "";

    /// <summary>The athlete, the same on all of his cards.</summary>
    public Guid ZarnId { get; init; }

    public string Name { get; init; } = "";

    public string FirstName
    {
        get => HasBothNames ? _firstName : Name[..Math.Max(Name.IndexOf(' ', StringComparison.Ordinal), 0)];
        init => _firstName = value;
    }

    /// <summary>All of the name where it is a single word.</summary>
    public string LastName
    {
        get => HasBothNames ? _lastName : Name[(Name.IndexOf(' ', StringComparison.Ordinal) + 1)..];
        init => _lastName = value;
    }

    /// <summary>One line about the athlete.</summary>
    public string Career { get; init; } = "";

    [JsonPropertyName("Pos")]
    public CardPosition Position { get; init; }

    /// <summary>What stands on the jersey.</summary>
    public string Number { get; init; } = "";

    public string Set { get; init; } = "";

    public TeamId Team { get; init; }

    public CardRarity CardType { get; init; } = CardRarity.Undefined;

    public int Level { get; init; }

    public int MaxLevel { get; init; }

    /// <summary>The offer that turns a copy to dust; empty for cards that can't be.</summary>
    public Guid DustId { get; init; }

    /// <summary>The offer that makes the next level of a copy; empty at the highest.</summary>
    public Guid LevelUpId { get; init; }

    /// <summary>Whether it stands in a line-up.</summary>
    [JsonIgnore]
    public bool IsLocked { get; init; }

    /// <summary>What the card is good at; free agents are good at nothing in particular.</summary>
    [JsonIgnore]
    public Ability? Ability => Abilities.Count > 0 ? Abilities[0] : null;

    private bool HasBothNames => _firstName.Length > 0 && _lastName.Length > 0;

    /// <summary>Whether the name has this part, in any letter case, as it comes from a keyboard without the finer signs.</summary>
    public bool IsCalled(string part) => AsTyped(Name).Contains(AsTyped(part.Trim()), StringComparison.OrdinalIgnoreCase);

    public bool Equals(CardValue? other) => other?.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();

    private static string AsTyped(string name) => name.Replace('’', '\'').Replace('ñ', 'n');
}
