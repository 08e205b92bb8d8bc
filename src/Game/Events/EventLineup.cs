using System.Text.Json.Serialization;
using Zarn.Events.Configuration;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <summary>The cards that a manager sends into an event, and what was done for them while it ran.</summary>
public sealed record EventLineup
{
    public Guid Id { get; init; }

    public Guid EventId { get; init; }

    /// <summary>Whose it is.</summary>
    public Guid ProfileId { get; init; }

    /// <summary>Those on the field, who earn points.</summary>
    public List<LineupPlayer> ActiveSlots { get; init; } = [];

    public List<LineupPlayer> BenchedSlots { get; init; } = [];

    /// <summary>What the active slots cost.</summary>
    public float Salary { get; init; }

    /// <summary>Whether its cards have gone back to their owner after the event.</summary>
    public bool Redeemed { get; init; }

    /// <summary>Adrenaline spent on modifiers.</summary>
    public double ModifierSalary { get; init; }

    public List<ModifierActivation> Modifiers { get; init; } = [];

    public List<CoachBoosterActivation> CoachBoosters { get; init; } = [];

    /// <summary>All slots, those on the field first.</summary>
    [JsonIgnore]
    public IEnumerable<LineupPlayer> Slots => ActiveSlots.Concat(BenchedSlots);

    /// <summary>By catalog id; a card in two slots comes twice.</summary>
    public List<Guid> GetAllCardsFromLineup() => [.. Slots.Select(slot => slot.CardId)];

    /// <summary>How many cards of a team it has.</summary>
    public int GetPlayerInTeamCount(TeamId team, bool includeBench) =>
        (includeBench ? Slots : ActiveSlots).Count(slot => slot.GetPlayerTeam() == team);

    /// <summary>How much adrenaline may still be spent.</summary>
    public int GetAdrenalineLeft(Constraint constraint) => Math.Max(constraint.ModifiersCap - (int)ModifierSalary, 0);

    /// <summary>How often the coach can still help.</summary>
    public int GetCoachBoostersLeft(CoachBoosterConfig coach) => Math.Max(coach.NumberOfActivation - CoachBoosters.Count, 0);
}

/// <summary>A slot with a card in it.</summary>
public sealed record LineupPlayer
{
    /// <summary>The slot's place in its row, from 0.</summary>
    public int Id { get; init; }

    /// <summary>Names the card in all scores of the line-up, also after it has changed its slot.</summary>
    public int HashCode { get; init; }

    public Guid CardId { get; init; }

    /// <summary>Whether it was swapped out and can't come back.</summary>
    public bool Locked { get; init; }

    public DateTime LastUpdate { get; init; }

    /// <summary>The card as the catalog has it; absent when it doesn't.</summary>
    [JsonIgnore]
    public CardValue? CardValue { get; init; }

    public TeamId GetPlayerTeam() => CardValue?.Team ?? TeamId.None;
}

/// <summary>A modifier that was bought for a card.</summary>
public sealed record ModifierActivation
{
    public int Slot { get; init; }

    public Guid CardId { get; init; }

    /// <summary>The card's <see cref="LineupPlayer.HashCode"/>.</summary>
    public int HashCode { get; init; }

    /// <summary>The modifier of the event configuration, or of the catalog when it was an owned one.</summary>
    public Guid ModifierId { get; init; }

    public DateTime StartDate { get; init; }

    /// <summary>Names the modifier in all scores of the line-up.</summary>
    public int ModifierHashCode { get; init; }
}

/// <summary>A coach booster that was used in a game.</summary>
public sealed record CoachBoosterActivation
{
    public GameId GameId { get; init; } = new();

    public DateTime StartDate { get; init; }

    /// <summary>Seconds of the game clock.</summary>
    public int Duration { get; init; }

    [JsonIgnore]
    public EffectSpan Span => new(StartDate, Duration);
}

/// <summary>Line-ups, of one manager or of several.</summary>
public sealed record LineupList
{
    public List<EventLineup> PlayerLineups { get; init; } = [];
}
