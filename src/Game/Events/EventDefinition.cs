using Zarn.Core.Json;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <param name="Availability">From the opening of registration to the end of the event.</param>
/// <param name="Visibility">When the event is shown.</param>
public sealed record Dates(Period? Availability, Period? Visibility);

/// <summary>A stretch of the league's time.</summary>
public readonly record struct Period(DateTime Start, DateTime End);

/// <summary>How large a line-up is and what it may cost.</summary>
public sealed record Constraint
{
    /// <summary>The highest salary of all active slots together.</summary>
    public int SalaryCap { get; init; }

    /// <summary>How much adrenaline may be spent on modifiers.</summary>
    public int ModifiersCap { get; init; }

    public int ActiveSlots { get; init; }

    public int BenchedSlots { get; init; }
}

/// <summary>An athlete who may play in the event.</summary>
/// <param name="Salary">The salary of the athlete's common card.</param>
public sealed record Player(Guid ZarnId, int Salary);

/// <summary>How much more a card of each rarity costs than the common card.</summary>
public sealed record SalaryRules
{
    public double Premium { get; init; } = 1.2;

    public double Legendary { get; init; } = 1.5;

    public double FreeAgent { get; init; } = 0.8;

    /// <summary>The factor of a rarity; null for cards that can't play in events.</summary>
    public double? GetFactor(CardRarity rarity) => rarity switch
    {
        CardRarity.Common or CardRarity.Undefined => 1,
        CardRarity.Premium => Premium,
        CardRarity.Legendary => Legendary,
        CardRarity.FreeAgent => FreeAgent,
        _ => null,
    };
}

/// <summary>The texts and pictures of an event. The pictures are optional.</summary>
public sealed record UIData
{
    public string TitleImage { get; init; } = "";

    public string TitleImageSecondary { get; init; } = "";

    public string EventImage { get; init; } = "";

    public string BackgroundImage { get; init; } = "";

    public GameMode GameMode { get; init; } = new();
}

/// <summary>The special rule of an event, and the usual values to compare it with.</summary>
public sealed record GameMode
{
    public SpecialGameMode Id { get; init; }

    public int DefaultAdrenaline { get; init; }

    public int DefaultSalaryCap { get; init; }

    public int DefaultBenchedSlots { get; init; }
}

/// <summary>The kinds of special rules.</summary>
[UnknownAs(Generic)]
public enum SpecialGameMode
{
    /// <summary>No special rule.</summary>
    Generic = 0,
    Joker = 1,
    MoreBenchAllowed = 2,
    PositionEvents = 3,
    BoostedSalaryCap = 4,
    LowerSalaryCap = 5,
    DoubleAdrenaline = 6,
    TripleAdrenaline = 7,
}
