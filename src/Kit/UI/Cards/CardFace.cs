using Material.Icons;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The kinds of cards, each of another material.</summary>
public enum CardKind
{
    /// <summary>Printed board.</summary>
    Common,
    /// <summary>Bevelled steel.</summary>
    Premium,
    /// <summary>Gold uprights.</summary>
    Legendary,
    /// <summary>Cut glass, signed.</summary>
    Unique,
    /// <summary>No material: a free agent, whom nobody owns.</summary>
    FreeAgent,
}

/// <summary>The names of the kinds, as players read them.</summary>
internal static class CardKindNames
{
    public static TextData GetName(this CardKind kind) => kind switch
    {
        CardKind.Premium => Texts.Rarity_Premium,
        CardKind.Legendary => Texts.Rarity_Legendary,
        CardKind.Unique => Texts.Rarity_Unique,
        CardKind.FreeAgent => Texts.Generic_CardRarity_Long_FreeAgent,
        _ => Texts.Rarity_Common,
    };
}

/// <summary>Everything that is printed on a card.</summary>
public sealed record CardFace
{
    /// <summary>Highest level of a card.</summary>
    public const int TopLevel = 5;

    public required CardKind Kind { get; init; }

    public required string FirstName { get; init; }

    public required string LastName { get; init; }

    /// <summary>The number on the jersey.</summary>
    public required string Number { get; init; }

    /// <summary>The athlete's pose and personal looks.</summary>
    public AthleteLook Athlete { get; init; } = AthleteLook.Plain;

    /// <summary>The name of the league's photo of him; empty for none.</summary>
    public string Photo { get; init; } = "";

    /// <summary>The kit that the athlete wears, and so the team.</summary>
    public required Kit Kit { get; init; }

    /// <summary>Two or three letters.</summary>
    public required TextData Position { get; init; }

    /// <summary>The position's full name, for the back.</summary>
    public TextData PositionName { get; init; }

    /// <summary>The icon of the ability that the card boosts.</summary>
    public MaterialIconKind AbilityIcon { get; init; }

    /// <summary>How much the ability adds, in percent.</summary>
    public int Bonus { get; init; }

    /// <summary>The points that the bonus is added to, such as "points from catches".</summary>
    public TextData BonusText { get; init; }

    /// <summary>From 1 to <see cref="TopLevel"/>.</summary>
    public int Level { get; init; } = 1;

    /// <summary>The athlete's price in a line-up; null outside of events.</summary>
    public double? Salary { get; init; }

    /// <summary>Whether the card is in a line-up and can't be used otherwise.</summary>
    public bool Locked { get; init; }
}
