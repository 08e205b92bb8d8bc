using System.Security.Cryptography;
using Zarn.League.Events;
using Zarn.League.Hosting;
using Zarn.League.Statistics;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Lineups;

/// <summary>Registers line-ups for events, and gives the cards back afterwards.</summary>
internal sealed class Registrations(ContestBook contests, Catalog catalog, Inventory inventory, PlayerStatistics statistics, LeagueClock clock) : IInventoryReset
{
    /// <summary>Raised when a player has registered a line-up, and so waits for a kick-off.</summary>
    public event Action? Registered;

    /// <summary>Registers a line-up, or replaces an earlier one. When several rules are broken, the one with the lowest code is told.</summary>
    public Lineup Register(Db db, Guid profile, Guid eventId, Slot[] active, Slot[] bench)
    {
        Contest contest = Open(eventId);
        Guid[] activeIds = Ordered(active), benchIds = Ordered(bench);
        if (activeIds.Length != contest.Constraint.ActiveSlots || benchIds.Length > contest.Constraint.BenchedSlots)
            throw Refusal.Rule(2002, $"The event has {contest.Constraint.ActiveSlots} active and {contest.Constraint.BenchedSlots} benched slots");

        Lineup? old = LineupBook.Find(db, eventId, profile);
        if (old is not null)
            Return(db, old);
        CatalogItem[] items = [.. activeIds.Concat(benchIds).Select(card => Owned(db, profile, contest, card, activeIds.Concat(benchIds)))];
        Card[] cards = [.. items.Take(activeIds.Length).Select(item => item.Card!)];
        Card[] benched = [.. items.Skip(activeIds.Length).Select(item => item.Card!)];
        if (cards.Concat(benched).Any(card => contest.SalaryOf(card) is null))
            throw Refusal.Rule(2004, "An athlete doesn't take part in the event");
        int salary = LineupRules.Check(contest, cards);
        LineupRules.CheckBench(contest, benched);

        DateTime now = clock.Now;
        HashSet<int> codes = [];
        var lineup = new Lineup
        {
            Id = old?.Id ?? Guid.NewGuid(),
            EventId = eventId,
            ProfileId = profile,
            Active = [.. activeIds.Zip(cards, (id, card) => new LineupCard(NewCode(codes), id, now, Fielded: now) { Face = CardFace.Of(card) })],
            Bench = [.. benchIds.Zip(benched, (id, card) => new LineupCard(NewCode(codes), id, now) { Face = CardFace.Of(card) })],
            Salary = salary,
            HoldsCopies = contest.Mode != Contest.FreeAgents,
        };
        foreach (Guid card in Copies(lineup))
            inventory.Change(db, profile, card, -1);
        LineupBook.Save(db, contest, lineup);
        statistics.Add(db, profile, Statistic.Registrations);
        db.WhenDone(() => Registered?.Invoke());
        return lineup;
    }

    public void Withdraw(Db db, Guid profile, Guid eventId)
    {
        // Refuses when registration has closed: then the line-up can't be withdrawn.
        _ = Open(eventId);
        Lineup lineup = LineupBook.Find(db, eventId, profile) ?? throw Refusal.Rule(2007, "There is no line-up to withdraw");
        Return(db, lineup);
        LineupBook.Delete(db, lineup);
    }

    /// <summary>Gives the cards of all finished line-ups back to their owner.</summary>
    /// <returns>The events, and how many copies of each card went back.</returns>
    public (Guid[] Events, Dictionary<Guid, int> Cards) Redeem(Db db, Guid profile)
    {
        List<Lineup> finished = LineupBook.Redeemable(db, profile);
        Dictionary<Guid, int> returned = [];
        foreach (Lineup lineup in finished)
        {
            foreach (Guid card in Copies(lineup))
                returned[card] = returned.GetValueOrDefault(card) + 1;
            LineupBook.MarkRedeemed(db, lineup);
        }
        inventory.Give(db, profile, returned.Select(card => new ItemAmount(card.Key, card.Value)));
        return ([.. finished.Select(lineup => lineup.EventId)], returned);
    }

    /// <summary>The inventory has been reset: cards in line-ups play on, but don't go back to the player.</summary>
    public void Reset(Db db, Guid profile) => LineupBook.KeepCopies(db, profile);

    /// <summary>Makes a new code, which isn't zero and differs from all others, and adds it to them.</summary>
    public static int NewCode(HashSet<int> codes)
    {
        int code;
        do
            code = RandomNumberGenerator.GetInt32(1, int.MaxValue);
        while (!codes.Add(code));
        return code;
    }

    private Contest Open(Guid id)
    {
        Contest contest = contests.Find(id) ?? throw Refusal.Rule(2000, "There is no such event");
        return clock.Now >= contest.Dates.Availability.Start && clock.Now < contest.Kickoff && !contest.Over
            ? contest
            : throw Refusal.Rule(2001, "Registration isn't open");
    }

    private CatalogItem Owned(Db db, Guid profile, Contest contest, Guid card, IEnumerable<Guid> all)
    {
        CatalogItem? item = catalog.Item(card);
        int copies = all.Count(one => one == card);
        // A lent card needs no owner, but can stand in a line-up only once.
        bool there = item is { Card: not null } && ((contest.Lends(item) && copies == 1) || inventory.Held(db, profile, card) >= copies);
        return there ? item! : throw Refusal.Rule(2003, "A card isn't owned, or all its copies are in line-ups");
    }

    private void Return(Db db, Lineup lineup)
    {
        foreach (Guid card in Copies(lineup))
            inventory.Change(db, lineup.ProfileId, card, 1, QuantityPolicy.FillUp);
    }

    /// <summary>The cards that go back to the owner. Free agents don't belong to him.</summary>
    private static IEnumerable<Guid> Copies(Lineup lineup) => lineup.HoldsCopies
        ? lineup.Cards.Where(card => card.Face.Type != ItemType.FreeAgent).Select(card => card.CardId)
        : [];

    private static Guid[] Ordered(Slot[] slots) => slots.Select(slot => slot.Id).Order().SequenceEqual(Enumerable.Range(0, slots.Length))
        ? [.. slots.OrderBy(slot => slot.Id).Select(slot => slot.CardId)]
        : throw Refusal.Rule(2002, "Slots are numbered from 0");
}

/// <summary>A card and its place in the line-up.</summary>
internal sealed record Slot(int Id, Guid CardId);
