using Material.Icons;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>What a card is made of.</summary>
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
    /// <summary>No material: an athlete for hire, whom nobody owns.</summary>
    FreeAgent,
}

/// <summary>What players call each kind.</summary>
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

/// <summary>What a card is good at.</summary>
public enum CardAbility
{
    /// <summary>Throwing the ball.</summary>
    Passing,
    /// <summary>Running with it.</summary>
    Rushing,
    /// <summary>Catching it.</summary>
    Catching,
    /// <summary>Kicking it.</summary>
    Kicking,
}

/// <summary>Everything that is printed on a card.</summary>
public sealed record CardFace
{
    /// <summary>Highest level of a card.</summary>
    public const int TopLevel = 5;

    public required CardKind Kind { get; init; }

    public required string FirstName { get; init; }

    public required string LastName { get; init; }

    /// <summary>What stands on the jersey.</summary>
    public required string Number { get; init; }

    /// <summary>How he stands, and what is his own.</summary>
    public AthleteLook Athlete { get; init; } = AthleteLook.Plain;

    /// <summary>The name of the photo that the league may have of him; empty for none.</summary>
    public string Photo { get; init; } = "";

    /// <summary>The kit that the athlete wears, and so the team.</summary>
    public required Kit Kit { get; init; }

    /// <summary>Two or three letters.</summary>
    public required TextData Position { get; init; }

    /// <summary>The position in a word, for the back.</summary>
    public TextData PositionName { get; init; }

    public CardAbility Ability { get; init; }

    /// <summary>The sign of what it is good at.</summary>
    public MaterialIconKind AbilityIcon => Ability switch
    {
        CardAbility.Rushing => MaterialIconKind.RunFast,
        CardAbility.Catching => MaterialIconKind.HandBackRight,
        CardAbility.Kicking => MaterialIconKind.ShoeCleat,
        _ => MaterialIconKind.Football,
    };

    /// <summary>What the ability adds, in percent.</summary>
    public int Bonus { get; init; }

    /// <summary>To what it is added, such as "points from catches".</summary>
    public TextData BonusText { get; init; }

    /// <summary>From 1 to <see cref="TopLevel"/>.</summary>
    public int Level { get; init; } = 1;

    /// <summary>What the athlete costs in a line-up; null where no event is played.</summary>
    public double? Salary { get; init; }

    /// <summary>Whether it can't be had now, because it plays.</summary>
    public bool Locked { get; init; }
}
