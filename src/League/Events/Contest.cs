using System.Text.Json.Serialization;
using Zarn.League.Games;
using Zarn.League.World;

namespace Zarn.League.Events;

/// <summary>
/// An event: games, rules for line-ups and prizes. It is saved in this form, so a new member needs a default that is right for events
/// announced before.
/// </summary>
internal sealed record Contest
{
    public const string Ranked = "ranked";
    public const string FreeAgents = "freeagent";

    public required Guid Id { get; init; }

    /// <summary>The same for all events about the same games; there is one event for each difficulty.</summary>
    public required Guid GroupId { get; init; }
    public required string DebugName { get; init; }
    public required string TitleEventName { get; init; }
    public required Difficulty Type { get; init; }
    public string EventCategory { get; init; } = "Regular";

    /// <summary>"ranked" or "freeagent"; the latter takes no cards from their owners.</summary>
    public required string Mode { get; init; }
    public required string Rarity { get; init; }
    public required ContestDates Dates { get; init; }
    public required Constraint Constraint { get; init; }
    public int Tier { get; init; }
    public required ContestRules Rules { get; init; }
    public required GameReference[] Games { get; init; }
    public SalaryRules SalaryRules { get; init; } = new();

    /// <summary>All athletes who may be fielded, with the salary of their common card.</summary>
    public required AthleteSalary[] Players { get; init; }
    public required ContestLook UIData { get; init; }
    public ScoreTarget[] TargetThresholds { get; init; } = [];

    /// <summary>
    /// Whether every athlete can be fielded as a free agent. True in old events, when teams still lent their best athletes too.
    /// </summary>
    public bool LendsEverybody { get; init; } = true;

    /// <summary>Whether the first places win most of the prizes. True in old events; today two managers of three win something.</summary>
    public bool PaysTheFirst { get; init; } = true;

    /// <summary>Whether its rivals are never ranked: it ended without players while the league was closed, or an error prevents it.</summary>
    public bool Missed { get; init; }

    /// <summary>Whether its rivals are still to be ranked: it has ended without players, and nobody had to wait for them.</summary>
    public bool Owed { get; init; }

    /// <summary>How the rivals choose their line-ups, and how much they do for them.</summary>
    public FieldHabits Field { get; init; } = new();

    [JsonIgnore]
    public SeasonWeek Week { get; init; }

    /// <summary>When the first of its games begins, and registration ends.</summary>
    [JsonIgnore]
    public DateTime Kickoff { get; init; }

    /// <summary>Whether the ranking is final.</summary>
    [JsonIgnore]
    public bool Over { get; init; }

    /// <summary>Whether an error keeps the event from being ended, and the season goes on without its results.</summary>
    [JsonIgnore]
    public bool PutAside { get; init; }

    /// <summary>Whether a card can be fielded without owning it.</summary>
    public bool Lends(CatalogItem item) => item.Type == ItemType.FreeAgent || (LendsEverybody && item.Card?.CardType == ItemType.FreeAgent);

    /// <summary>What a card costs here, or null when its athlete doesn't take part.</summary>
    public int? SalaryOf(Card card)
    {
        AthleteSalary? athlete = Array.Find(Players, one => one.ZarnId == card.ZarnId);
        return athlete is null ? null : (int)Math.Round(SalaryRules.Factor(card.CardType) * athlete.Salary, MidpointRounding.ToEven);
    }
}

/// <summary>How good a collection an event needs.</summary>
[JsonConverter(typeof(JsonStringEnumConverter<Difficulty>))]
internal enum Difficulty
{
    Exhibition,
    Rookie,
    Pro,
    AllStar,
}

/// <summary>
/// How rivals play, and what makes their line-ups differ. If nearly all fielded the same five, a manager with another card would always
/// end up first or last.
/// </summary>
/// <param name="Hunch">How far even an expert's opinion of an athlete is off, as a share of the points to expect.</param>
/// <param name="Collection">How many cards they have, compared with a manager who has nearly every athlete's.</param>
/// <param name="Doubles">The share of rivals who think of fielding an athlete's own card and the free agent together.</param>
/// <param name="Diligence">How much the number of cards depends on skill: with 1 the best have twice as many as the middle, and the
/// worst none.</param>
/// <param name="Coach">Whether they call their coach: the better, the more often and the later.</param>
internal sealed record FieldHabits(double Hunch = 0, double Collection = 1, double Doubles = 0, double Diligence = 0, bool Coach = false);

/// <param name="Availability">From the opening of the registration to the event's end.</param>
internal sealed record ContestDates(Period Availability, Period Visibility);

internal sealed record Period(DateTime Start, DateTime End);

/// <param name="SalaryCap">For the active slots together.</param>
/// <param name="ModifiersCap">Adrenaline that may be spent during the event.</param>
internal sealed record Constraint(int SalaryCap, int ModifiersCap, int ActiveSlots, int BenchedSlots);

/// <param name="Id">A game key.</param>
internal sealed record GameReference(string Id);

internal sealed record AthleteSalary(Guid ZarnId, int Salary);

/// <summary>The salary of each kind of card, as a multiple of the common card's.</summary>
internal sealed record SalaryRules(double Premium = 1.2, double Legendary = 1.5, double FreeAgent = 0.8)
{
    public double Factor(string cardType) => cardType switch
    {
        ItemType.Premium => Premium,
        ItemType.Legendary => Legendary,
        ItemType.FreeAgent => FreeAgent,
        _ => 1,
    };
}

/// <param name="Threshold">Points that the whole line-up needs.</param>
/// <param name="Rank">"Bronze", "Silver" or "Gold".</param>
internal sealed record ScoreTarget(int Threshold, string Rank, ItemAmount[] Rewards)
{
    public static readonly string[] Ranks = ["Bronze", "Silver", "Gold"];
}

/// <summary>How the client presents an event. Pictures are optional.</summary>
internal sealed record ContestLook(GameMode GameMode)
{
    public string TitleImage { get; init; } = "";
    public string TitleImageSecondary { get; init; } = "";
    public string EventImage { get; init; } = "";
    public string BackgroundImage { get; init; } = "";
}

/// <summary>An event's special mode, and the usual values that the client compares its rules with.</summary>
internal sealed record GameMode(SpecialMode Id, int DefaultAdrenaline, int DefaultSalaryCap, int DefaultBenchedSlots);

/// <summary>Changes to an event's rules, with the numbers of the wire.</summary>
internal enum SpecialMode
{
    None = 0,
    MoreBench = 2,
    Positions = 3,
    BoostedSalaryCap = 4,
    LowerSalaryCap = 5,
    DoubleAdrenaline = 6,
    TripleAdrenaline = 7,
}
