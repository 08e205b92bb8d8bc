using Zarn.League.Events;
using Zarn.League.Lineups;
using Zarn.League.World;

namespace Zarn.League.Rivals;

/// <summary>A rival's line-up in an event.</summary>
/// <param name="Calls">When he calls his coach, by quarter.</param>
internal sealed record RivalTeam(Guid Id, Rival Manager, RivalCard[] Cards, CoachCall[] Calls)
{
    public static Guid IdOf(Guid contest, Rival manager) => NamedId.Of($"{contest} {manager.Number}");

    /// <summary>The line-up in the form in which players register theirs, for players who look at it.</summary>
    /// <param name="boosters">The coach's boosters so far.</param>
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

/// <summary>The coach is called when this quarter's clock has come down to so many seconds.</summary>
internal readonly record struct CoachCall(int Quarter, int SecondsLeft);
