using Zarn.League.Events;
using Zarn.League.Lineups;
using Zarn.League.World;

namespace Zarn.League.Rivals;

/// <summary>What a rival fields in an event.</summary>
/// <param name="Calls">When he calls his coach, in the order of the quarters.</param>
internal sealed record RivalTeam(Guid Id, Rival Manager, RivalCard[] Cards, CoachCall[] Calls)
{
    public static Guid IdOf(Guid contest, Rival manager) => NamedId.Of($"{contest} {manager.Number}");

    /// <summary>The same as players register it, for those who look into it.</summary>
    /// <param name="boosters">The coach's, as far as he has come.</param>
    public Lineup ToLineup(Contest contest, AppliedBooster[] boosters)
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
            Boosters = boosters,
        };
    }
}

internal readonly record struct RivalCard(Guid CardId, Card Card, int Salary);

/// <summary>A coach is called once a quarter's clock has come down to a moment.</summary>
internal readonly record struct CoachCall(int Quarter, int SecondsLeft);
