using Zarn.Core.Json;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <param name="Availability">From when on one can register, and until when the event is on.</param>
/// <param name="Visibility">When the event is worth showing.</param>
public sealed record Dates(Period? Availability, Period? Visibility);

/// <summary>A stretch of the league's time.</summary>
public readonly record struct Period(DateTime Start, DateTime End);

/// <summary>How large a line-up is and what it may cost.</summary>
public sealed record Constraint
{
    /// <summary>For all active slots together.</summary>
    public int SalaryCap { get; init; }

    /// <summary>How much adrenaline may be spent on modifiers.</summary>
    public int ModifiersCap { get; init; }

    public int ActiveSlots { get; init; }

    public int BenchedSlots { get; init; }
}

/// <summary>An athlete who may be lined up.</summary>
/// <param name="Salary">What his common card costs.</param>
public sealed record Player(Guid ZarnId, int Salary);

/// <summary>What cards cost, measured by the common one.</summary>
public sealed record SalaryRules
{
    public double Premium { get; init; } = 1.2;

    public double Legendary { get; init; } = 1.5;

    public double FreeAgent { get; init; } = 0.8;

    /// <summary>Absent for cards that have no place in events.</summary>
    public double? GetFactor(CardRarity rarity) => rarity switch
    {
        CardRarity.Common or CardRarity.Undefined => 1,
        CardRarity.Premium => Premium,
        CardRarity.Legendary => Legendary,
        CardRarity.FreeAgent => FreeAgent,
        _ => null,
    };
}

/// <summary>How an event presents itself. The pictures are optional.</summary>
public sealed record UIData
{
    public string TitleImage { get; init; } = "";

    public string TitleImageSecondary { get; init; } = "";

    public string EventImage { get; init; } = "";

    public string BackgroundImage { get; init; } = "";

    public GameMode GameMode { get; init; } = new();
}

/// <summary>What is out of the ordinary in an event, and what would be ordinary.</summary>
public sealed record GameMode
{
    public SpecialGameMode Id { get; init; }

    public int DefaultAdrenaline { get; init; }

    public int DefaultSalaryCap { get; init; }

    public int DefaultBenchedSlots { get; init; }
}

/// <summary>What can be out of the ordinary.</summary>
[UnknownAs(Generic)]
public enum SpecialGameMode
{
    /// <summary>Nothing.</summary>
    Generic = 0,
    Joker = 1,
    MoreBenchAllowed = 2,
    PositionEvents = 3,
    BoostedSalaryCap = 4,
    LowerSalaryCap = 5,
    DoubleAdrenaline = 6,
    TripleAdrenaline = 7,
}
