using System.Text.Json.Serialization;
using Zarn.SportsData;

namespace Zarn.Store.Cards;

/// <summary>
/// An athlete's card that a player can own; <see cref="UI.Cards.Card"/> draws one. Cards with the same <see cref="BaseCard.Id"/> are equal.
/// </summary>
public sealed record CardValue : BaseCard
{
    private readonly string _firstName = "", _lastName = "";

    /// <summary>The athlete's id, the same on all of his cards.</summary>
    public Guid ZarnId { get; init; }

    public string Name { get; init; } = "";

    public string FirstName
    {
        get => HasBothNames ? _firstName : Name[..Math.Max(Name.IndexOf(' ', StringComparison.Ordinal), 0)];
        init => _firstName = value;
    }

    /// <summary>The whole name if it is a single word.</summary>
    public string LastName
    {
        get => HasBothNames ? _lastName : Name[(Name.IndexOf(' ', StringComparison.Ordinal) + 1)..];
        init => _lastName = value;
    }

    /// <summary>One line about the athlete.</summary>
    public string Career { get; init; } = "";

    [JsonPropertyName("Pos")]
    public CardPosition Position { get; init; }

    /// <summary>The number on the jersey.</summary>
    public string Number { get; init; } = "";

    public string Set { get; init; } = "";

    public TeamId Team { get; init; }

    public CardRarity CardType { get; init; } = CardRarity.Undefined;

    public int Level { get; init; }

    public int MaxLevel { get; init; }

    /// <summary>The offer that turns a copy into dust; empty for a card that can't be recycled.</summary>
    public Guid DustId { get; init; }

    /// <summary>The offer that raises a copy to the next level; empty at the highest.</summary>
    public Guid LevelUpId { get; init; }

    /// <summary>Whether the card is in a line-up.</summary>
    [JsonIgnore]
    public bool IsLocked { get; init; }

    /// <summary>The ability that the card boosts; null for free agents.</summary>
    [JsonIgnore]
    public Ability? Ability => Abilities.Count > 0 ? Abilities[0] : null;

    private bool HasBothNames => _firstName.Length > 0 && _lastName.Length > 0;

    /// <summary>Whether the name contains this text. Letter case doesn't matter, nor do signs that many keyboards lack, such as ñ.</summary>
    public bool IsCalled(string part) => AsTyped(Name).Contains(AsTyped(part.Trim()), StringComparison.OrdinalIgnoreCase);

    public bool Equals(CardValue? other) => other?.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();

    /// <summary>A name without the signs that many keyboards lack.</summary>
    internal static string AsTyped(string name) => name.Replace('’', '\'').Replace('ñ', 'n');
}
