/*
 * Changes a stored line-up while its games are played. Swap, Modify and Boost share one path: Find
 * loads the event and the line-up, the checks refuse by throwing, a changed copy is made with
 * "with", and Save stores it and hands it back as the result. Running decides what counts as a
 * game in progress, and GameOf gets from a card to such a game. The class holds no state between
 * calls, and everything is read and written through the caller's Db.
 */
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Statistics;
using Zarn.League.Storage;
using Zarn.League.Store;
using Zarn.League.World;

namespace Zarn.League.Lineups;

/// <summary>What a player can do while his line-up plays: swap cards, and apply modifiers and coach boosters.</summary>
internal sealed class Sideline(
    ContestBook contests, LeagueSeason season, LeagueWorld world, Catalog catalog, BoosterShelf boosters, Inventory inventory,
    PlayerStatistics statistics, LeagueClock clock)
{
    /// <summary>
    /// Swaps are applied in order to copies, so each sees the result of those before it. A refusal
    /// halfway leaves the stored line-up as it was.
    /// </summary>
    public Lineup Swap(Db db, Guid profile, Guid eventId, IReadOnlyList<Swap> swaps)
    {
        (Contest contest, Lineup lineup) = Find(db, profile, eventId);
        DateTime now = clock.Now;
        LineupCard[] active = [.. lineup.Active], bench = [.. lineup.Bench];
        foreach (Swap swap in swaps)
        {
            // A slot number out of range, even a negative one, finds no card and is refused like a
            // wrong card id.
            if (active.ElementAtOrDefault(swap.ActiveSlotId) is not { } leaves || leaves.CardId != swap.ActiveAthleteId
                || bench.ElementAtOrDefault(swap.BenchedSlotId) is not { } enters || enters.CardId != swap.BenchedAthleteId)
                throw Refusal.Rule(2008, "Card and slot don't agree");
            // The mark set below counts within the same request too: a card benched by the first
            // swap can't be fielded by the second.
            if (enters.Benched is not null)
                throw Refusal.Rule(2008, "Who was swapped out doesn't come back");
            if (GameOf(contest, leaves, now) is null || GameOf(contest, enters, now) is null)
                throw Refusal.Rule(2008, "The game isn't running");
            active[swap.ActiveSlotId] = enters with { Fielded = now, LastUpdate = now };
            bench[swap.BenchedSlotId] = leaves with { Benched = now, LastUpdate = now };
        }
        // Checked once, after the last swap, so a line-up that breaks a rule only between two
        // swaps isn't refused for it.
        int salary = LineupRules.Check(contest, Faces(active));
        statistics.Add(db, profile, Statistic.Swaps, swaps.Count);
        return Save(db, contest, lineup with { Active = active, Bench = bench, Salary = salary });
    }

    /// <param name="free">Whether it is paid for with adrenaline; otherwise one of the player's own modifiers is used up.</param>
    public Lineup Modify(Db db, Guid profile, Guid eventId, Guid modifier, int slot, bool free)
    {
        (Contest contest, Lineup lineup) = Find(db, profile, eventId);
        DateTime now = clock.Now;
        if (lineup.Active.ElementAtOrDefault(slot) is not { } card || GameOf(contest, card, now) is not { } game)
            throw Refusal.Rule(2009, "The card's game isn't running");
        int cost = 0;
        (int Time, Ability[] Abilities) effect;
        if (free)
        {
            FreeModifier bought = boosters.Free(modifier) ?? throw Refusal.Rule(2009, "There is no such modifier");
            cost = bought.Cost;
            // Reaching the cap exactly is allowed: with a cap of 100 and 80 spent, a cost of 20
            // passes and 21 is refused. This comes before Spend, so a refusal takes nothing from
            // the inventory.
            if (lineup.AdrenalineSpent + cost > contest.Constraint.ModifiersCap)
                throw Refusal.Rule(2009, "The event allows no more adrenaline");
            Spend(db, profile, catalog.Currency(CurrencyTag.Adrenaline), cost);
            effect = (bought.Time, bought.Abilities);
        }
        else
        {
            ModifierCard owned = boosters.Owned(modifier) ?? throw Refusal.Rule(2009, "There is no such modifier");
            // Cost stays 0 here, so a modifier the player owns doesn't count towards the
            // adrenaline cap.
            Spend(db, profile, modifier, 1);
            effect = (owned.Time, owned.Abilities);
        }
        var applied = new AppliedModifier(
            Registrations.NewCode([.. lineup.Modifiers.Select(one => one.HashCode)]), card.HashCode, slot, card.CardId, modifier, game.Key,
            NextSecond(now), effect.Time, [.. effect.Abilities.Select(ability => new Boost(ability.Name, (decimal)ability.Value))]);
        statistics.Add(db, profile, Statistic.Modifiers);
        return Save(db, contest, lineup with { AdrenalineSpent = lineup.AdrenalineSpent + cost, Modifiers = [.. lineup.Modifiers, applied] });
    }

    public Lineup Boost(Db db, Guid profile, Guid eventId, string gameId)
    {
        (Contest contest, Lineup lineup) = Find(db, profile, eventId);
        DateTime now = clock.Now;
        GameRun game = Array.Exists(contest.Games, game => game.Id == gameId) && Running(gameId, now) is { } running
            ? running
            : throw Refusal.Rule(2010, "The game isn't running, or not of this event");
        CoachBooster coach = boosters.Coach;
        // Boosters stay in the list after they end, so this limit covers the line-up's whole
        // event, not one game.
        if (lineup.Boosters.Length >= coach.NumberOfActivation)
            throw Refusal.Rule(2010, "All coach boosters are used up");
        // Only the same game blocks: boosters may overlap if they are for different games.
        if (lineup.Boosters.Any(used => used.GameId == gameId && !EffectSpan.IsOver(game, used.Start, used.Seconds, now)))
            throw Refusal.Rule(2010, "A coach booster is running already");
        var applied = new AppliedBooster(gameId, NextSecond(now), coach.Duration, (decimal)coach.Value);
        statistics.Add(db, profile, Statistic.CoachBoosters);
        return Save(db, contest, lineup with { Boosters = [.. lineup.Boosters, applied] });
    }

    private (Contest Contest, Lineup Lineup) Find(Db db, Guid profile, Guid eventId)
    {
        Contest contest = contests.Find(eventId) ?? throw Refusal.Rule(2000, "There is no such event");
        return (contest, LineupBook.Find(db, eventId, profile) ?? throw Refusal.Rule(2007, "There is no line-up"));
    }

    private static Lineup Save(Db db, Contest contest, Lineup lineup)
    {
        LineupBook.Save(db, contest, lineup);
        return lineup;
    }

    private void Spend(Db db, Guid profile, Guid item, int quantity)
    {
        if (inventory.Held(db, profile, item) < quantity)
            throw Refusal.Rule(2009, "There isn't enough to pay for it");
        inventory.Change(db, profile, item, -quantity);
    }

    private static Card[] Faces(LineupCard[] cards) => [.. cards.Select(card => card.Face.ToCard())];

    /// <summary>The game in which the card's athlete is playing now, or null.</summary>
    private GameRun? GameOf(Contest contest, LineupCard card, DateTime now)
    {
        // The athlete's present club goes first; the one printed on the card serves only when the
        // world doesn't give any.
        string team = world.Find(card.Face.Athlete)?.Club ?? card.Face.Club;
        return contest.Games.Select(game => Running(game.Id, now)).FirstOrDefault(game => game?.Has(team) == true);
    }

    /// <summary>
    /// A game runs once its first play has been told. Comparing with null gives false, so the
    /// negation keeps a run with a null end running, which "run.Ends &gt; now" wouldn't.
    /// </summary>
    private GameRun? Running(string gameKey, DateTime now) => season.Run(gameKey) is { } run && run.Told(now) > 0 && !(run.Ends <= now) ? run : null;

    /// <summary>The next whole second. Effects begin there, because plays carry whole seconds too.</summary>
    private static DateTime NextSecond(DateTime now)
    {
        // At 12:00:05.3 this is 3,000,000 ticks, so 7,000,000 are added and the effect begins at
        // 12:00:06. A time already on a whole second is kept.
        long begun = now.Ticks % TimeSpan.TicksPerSecond;
        return begun == 0 ? now : now.AddTicks(TimeSpan.TicksPerSecond - begun);
    }
}

/// <summary>Exchanges an active card with a benched one. The ids are cards' ids, although their names say otherwise.</summary>
internal sealed record Swap(Guid ActiveAthleteId, Guid BenchedAthleteId, int ActiveSlotId, int BenchedSlotId);
