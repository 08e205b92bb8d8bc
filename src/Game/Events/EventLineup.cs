using System.Globalization;
using System.Text.Json.Serialization;
using Zarn.Events.Configuration;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Events;

/// <summary>The cards that a manager sends into an event, with the modifiers and coach boosters used for them.</summary>
public sealed record EventLineup
{
    public Guid Id { get; init; }

    /// <summary>The space of the league in which it plays.</summary>
    public Guid SpaceId { get; init; }

    public Guid EventId { get; init; }

    /// <summary>The manager's id.</summary>
    public Guid ProfileId { get; init; }

    /// <summary>The cards on the field, which earn points.</summary>
    public List<LineupPlayer> ActiveSlots { get; init; } = [];

    public List<LineupPlayer> BenchedSlots { get; init; } = [];

    /// <summary>The salary of all active slots.</summary>
    public float Salary { get; init; }

    /// <summary>Whether the event is over and the player has the cards back.</summary>
    public bool Redeemed { get; init; }

    /// <summary>Adrenaline spent on modifiers.</summary>
    public double ModifierSalary { get; init; }

    public List<ModifierActivation> Modifiers { get; init; } = [];

    public List<CoachBoosterActivation> CoachBoosters { get; init; } = [];

    /// <summary>All slots: the field, then the bench.</summary>
    [JsonIgnore]
    public IEnumerable<LineupPlayer> Slots => ActiveSlots.Concat(BenchedSlots);

    /// <summary>The catalog ids of all cards. A card in two slots is listed twice.</summary>
    public List<Guid> GetAllCardsFromLineup() => [.. Slots.Select(slot => slot.CardId)];

    /// <summary>The athletes on the field and on the bench, as analytics signals name them.</summary>
    public string GetAthletesText()
    {
        return TrackingEvents.LineupText(AthletesIn(ActiveSlots), AthletesIn(BenchedSlots));

        static IEnumerable<Guid> AthletesIn(List<LineupPlayer> slots) => slots.Select(static slot => slot.CardValue?.ZarnId).OfType<Guid>();
    }

    /// <summary>The slot by its number in the scores, see <see cref="LineupPlayer.HashCode"/>; null when there is none.</summary>
    public LineupPlayer? GetPlayerForSlotAndId(int hashCode) => Slots.FirstOrDefault(slot => slot.HashCode == hashCode);

    /// <summary>How many cards of a team are in the line-up.</summary>
    public int GetPlayerInTeamCount(TeamId team, bool includeBench) =>
        (includeBench ? Slots : ActiveSlots).Count(slot => slot.GetPlayerTeam() == team);

    /// <summary>How much adrenaline may still be spent.</summary>
    public int GetAdrenalineLeft(Constraint constraint) => Math.Max((int)(constraint.ModifiersCap - ModifierSalary), 0);

    /// <summary>How often the coach booster can still be used.</summary>
    public int GetCoachBoostersLeft(CoachBoosterConfig coach) => Math.Max(coach.NumberOfActivation - CoachBoosters.Count, 0);

    /// <summary>Two objects are the same line-up if their ids are equal, whatever cards they hold.</summary>
    public bool Equals(EventLineup? other) => other?.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();
}

/// <summary>A slot with a card in it.</summary>
public sealed record LineupPlayer
{
    /// <summary>The slot's index in its row, from 0.</summary>
    public int Id { get; init; }

    /// <summary>The id of the card in all scores of the line-up. It stays the same when the card changes its slot.</summary>
    public int HashCode { get; init; }

    public Guid CardId { get; init; }

    /// <summary>Whether it was swapped out and can't come back.</summary>
    public bool Locked { get; init; }

    public DateTime LastUpdate { get; init; }

    /// <summary>The card from the catalog; null when it isn't there.</summary>
    [JsonIgnore]
    public CardValue? CardValue { get; init; }

    public TeamId GetPlayerTeam() => CardValue?.Team ?? TeamId.None;

    /// <summary>The card's position as the league writes it, such as "QB"; "N/A" without one. For logs and tools.</summary>
    public string GetPlayerPosition() => CardValue is { Position: not CardPosition.None and var position } ? $"{position}" : "N/A";
}

/// <summary>A modifier that was used on a card.</summary>
public sealed record ModifierActivation
{
    public int Slot { get; init; }

    public Guid CardId { get; init; }

    /// <summary>The card's <see cref="LineupPlayer.HashCode"/>.</summary>
    public int HashCode { get; init; }

    /// <summary>The modifier's id: in the event configuration if it was bought with adrenaline, in the catalog if the player owned it.</summary>
    public Guid ModifierId { get; init; }

    public DateTime StartDate { get; init; }

    /// <summary>The id of the modifier in all scores of the line-up.</summary>
    public int ModifierHashCode { get; init; }

    /// <summary>The card from the catalog; null when it isn't there.</summary>
    [JsonIgnore]
    public CardValue? CardValue { get; init; }

    /// <summary>The modifier from the catalog; null when it was bought with adrenaline.</summary>
    [JsonIgnore]
    public ModifierValue? ModifierValue { get; init; }

    /// <summary>Describes it for logs and tools.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{StartDate} - Modifier with ID {ModifierId} applied to Player in slot {Slot}");
}

/// <summary>A coach booster that was used in a game.</summary>
public sealed record CoachBoosterActivation
{
    public GameId GameId { get; init; } = new();

    public DateTime StartDate { get; init; }

    /// <summary>How long it lasts, in seconds of the game clock.</summary>
    public int Duration { get; init; }

    [JsonIgnore]
    public EffectSpan Span => new(StartDate, Duration);
}

/// <summary>Line-ups, of one manager or of several.</summary>
public sealed record LineupList
{
    public List<EventLineup> PlayerLineups { get; init; } = [];
}
