using Zarn.League.Hosting;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Store;

/// <summary>Carries offers out: takes the price, gives the items and draws the cards.</summary>
internal sealed class OfferDesk(Catalog catalog, Inventory inventory, LeagueClock clock)
{
    /// <summary>Carries out an offer that a player has chosen, if it is on sale now and hasn't changed since the player read it.</summary>
    public List<Holding> Take(Db db, Guid profile, Guid id, int revision)
    {
        Offer? offer = catalog.Offer(id);
        if (offer is not { Public: true } || offer.ApplicableStartDate > clock.Now || offer.ApplicableEndDate <= clock.Now)
            throw Refusal.Rule(4100, "The offer is unknown or not applicable now");
        return offer.Revision == revision ? Carry(db, profile, offer) : throw Refusal.Rule(4101, "The offer has changed");
    }

    /// <summary>
    /// Carries an offer out without asking whether it is on sale. Returns each changed item once, with the quantities before and after.
    /// </summary>
    public List<Holding> Carry(Db db, Guid profile, Offer offer)
    {
        if (catalog.OneTimeToken(offer) is { } token && inventory.Held(db, profile, token) > 0)
            throw Refusal.Rule(4104, "The offer can be taken only once");
        OrderedDictionary<Guid, Holding> changes = [];
        // The price first: an offer may take and give the same currency.
        foreach (ItemAmount item in offer.Items.Where(item => item.Quantity < 0).Concat(offer.Items.Where(item => item.Quantity > 0)))
            Change(item.ItemId, item.Quantity);
        // A new player's first packs never hold an athlete twice, other gifts and prizes not three times.
        HashSet<Guid> drawn = [], enough = [];
        foreach (Draw draw in offer.Draws)
        {
            for (int i = 0; i < draw.Times; i++)
            {
                (CatalogItem item, int quantity) = Pick(db, profile, draw.Possible, IsNew);
                Change(item.ItemId, quantity);
                if (item.Card is { } card && (offer.Has("Ftue") || (!offer.Has("Shop") && !drawn.Add(card.ZarnId))))
                    enough.Add(card.ZarnId);
            }
        }
        return [.. changes.Values];

        bool IsNew(CatalogItem item) => !changes.ContainsKey(item.ItemId) && (item.Card is not { } card || !enough.Contains(card.ZarnId));

        void Change(Guid item, int by)
        {
            Holding now = inventory.Change(db, profile, item, by, offer.QuantityPolicy);
            changes[item] = changes.TryGetValue(item, out Holding? first) ? now with { QuantityBefore = first.QuantityBefore } : now;
        }
    }

    /// <summary>
    /// Draws a kind by the odds, then an item of it that the player may hold more of, and how many copies. What the pack holds already
    /// gives way to another item of its rarity, as long as there is one, so rarities keep exactly to their odds.
    /// </summary>
    private (CatalogItem Item, int Quantity) Pick(Db db, Guid profile, PossibleItem[] possible, Predicate<CatalogItem> isNew)
    {
        Choice[] open = [.. possible.Select(kind => new Choice(kind, Array.FindAll(catalog.WithTags(kind.Tags), item => MayHold(item, kind)))).Where(choice => choice.Items.Length > 0)];
        Choice drawn = Roll(open) ?? throw Refusal.Rule(4103, $"Nothing left to draw of {string.Join(' ', possible[0].Tags)}");
        (PossibleItem chosen, CatalogItem[] items) = RollNew(drawn) ?? RollNew([.. open.Where(other => other.Rarity == drawn.Rarity)]) ?? drawn;
        return (items[Random.Shared.Next(items.Length)], Random.Shared.Next(chosen.Minimum, chosen.Maximum + 1));

        bool MayHold(CatalogItem item, PossibleItem kind) =>
            item.MaximumQuantity is not { } most || inventory.Held(db, profile, item.ItemId) + kind.Maximum <= most;

        Choice? RollNew(params Choice[] choices) =>
            Roll([.. choices.Select(choice => choice with { Items = Array.FindAll(choice.Items, isNew) }).Where(choice => choice.Items.Length > 0)]);
    }

    /// <summary>One of the choices, by their odds; null if there is none.</summary>
    private static Choice? Roll(Choice[] choices)
    {
        double left = Random.Shared.NextDouble() * choices.Sum(choice => choice.Kind.Probability);
        return Array.Find(choices, choice => (left -= choice.Kind.Probability) < 0) ?? choices.LastOrDefault();
    }

    /// <summary>A kind that can be drawn, and its items.</summary>
    private sealed record Choice(PossibleItem Kind, CatalogItem[] Items)
    {
        public string Rarity => Items[0].Type;
    }
}
