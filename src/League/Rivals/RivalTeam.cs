using Zarn.League.Events;
using Zarn.League.Lineups;
using Zarn.League.World;

namespace Zarn.League.Rivals;

/// <summary>What a rival fields in an event.</summary>
internal sealed record RivalTeam(Guid Id, Rival Manager, RivalCard[] Cards)
{
    public static Guid IdOf(Guid contest, Rival manager) => NamedId.Of($"{contest} {manager.Number}");

    /// <summary>The same as players register it, for those who look into it.</summary>
    public Lineup ToLineup(Contest contest)
    {
        DateTime registered = contest.Dates.Availability.Start;
        return new Lineup
        {
            Id = Id,
            EventId = contest.Id,
            ProfileId = Manager.ProfileId,
            Active = [.. Cards.Select((card, slot) => new LineupCard(slot + 1, card.CardId, registered, Fielded: registered) { Face = CardFace.Of(card.Card) })],
            Bench = [],
            Salary = Cards.Sum(card => card.Salary),
        };
    }
}

internal readonly record struct RivalCard(Guid CardId, Card Card, int Salary);
