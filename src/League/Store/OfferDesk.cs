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
                (CatalogItem item, int quantity) = Pick(db, profile, draw.Possible, IsNew, IsAllowed);
                Change(item.ItemId, quantity);
                if (item.Card is { } card && (offer.Has("Ftue") || (!offer.Has("Shop") && !drawn.Add(card.ZarnId))))
                    enough.Add(card.ZarnId);
            }
        }
        return [.. changes.Values];

        bool IsNew(CatalogItem item) => !changes.ContainsKey(item.ItemId) && IsAllowed(item);

        bool IsAllowed(CatalogItem item) => item.Card is not { } card || !enough.Contains(card.ZarnId);

        void Change(Guid item, int by)
        {
            Holding now = inventory.Change(db, profile, item, by, offer.QuantityPolicy);
            changes[item] = changes.TryGetValue(item, out Holding? first) ? now with { QuantityBefore = first.QuantityBefore } : now;
        }
    }

    /// <summary>
    /// Draws a rarity by the odds, then one of its kinds and an item that the player may hold more of, and how many copies. What the pack
    /// holds already comes again only when its rarity has nothing else, so rarities keep exactly to their odds.
    /// </summary>
    /// <param name="isNew">Whether the pack doesn't hold the item yet.</param>
    /// <param name="isAllowed">Whether the pack may hold the item, if need be twice.</param>
    private (CatalogItem Item, int Quantity) Pick(Db db, Guid profile, PossibleItem[] possible, Predicate<CatalogItem> isNew, Predicate<CatalogItem> isAllowed)
    {
        Choice[] open = [.. possible.Select(kind => new Choice(kind, Array.FindAll(catalog.WithTags(kind.Tags), item => MayHold(item, kind)))).Where(choice => choice.Items.Length > 0)];
        string? rarity = Roll(open)?.Rarity;
        Choice[] alike = Array.FindAll(open, choice => choice.Rarity == rarity);
        (PossibleItem chosen, CatalogItem[] items) = Roll(Filter(alike, isNew)) ?? Roll(Filter(alike, isAllowed)) ?? Roll(Filter(open, isAllowed))
            ?? throw Refusal.Rule(4103, $"Nothing left to draw of {string.Join(' ', possible[0].Tags)}");
        return (items[Random.Shared.Next(items.Length)], Random.Shared.Next(chosen.Minimum, chosen.Maximum + 1));

        bool MayHold(CatalogItem item, PossibleItem kind) =>
            item.MaximumQuantity is not { } most || inventory.Held(db, profile, item.ItemId) + kind.Maximum <= most;
    }

    /// <summary>The choices with those of their items that fit; without those that have none.</summary>
    private static Choice[] Filter(Choice[] choices, Predicate<CatalogItem> fits) =>
        [.. choices.Select(choice => choice with { Items = Array.FindAll(choice.Items, fits) }).Where(choice => choice.Items.Length > 0)];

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
