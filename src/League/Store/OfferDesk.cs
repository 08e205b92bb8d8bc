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
        // A new player's first packs never hold an athlete twice, other gifts and prizes not three times. Packs that are sold keep exactly to
        // their odds.
        HashSet<Guid> drawn = [], enough = [];
        foreach (Draw draw in offer.Draws)
        {
            for (int i = 0; i < draw.Times; i++)
            {
                (CatalogItem item, int quantity) = Pick(db, profile, draw.Possible, enough);
                Change(item.ItemId, quantity);
                if (item.Card is { } card && (offer.Has("Ftue") || (!offer.Has("Shop") && !drawn.Add(card.ZarnId))))
                    enough.Add(card.ZarnId);
            }
        }
        return [.. changes.Values];

        void Change(Guid item, int by)
        {
            Holding now = inventory.Change(db, profile, item, by, offer.QuantityPolicy);
            changes[item] = changes.TryGetValue(item, out Holding? first) ? now with { QuantityBefore = first.QuantityBefore } : now;
        }
    }

    /// <summary>Draws a fitting item that the player may still hold more of, and how many copies.</summary>
    /// <param name="enough">Athletes who must not be drawn again.</param>
    private (CatalogItem Item, int Quantity) Pick(Db db, Guid profile, PossibleItem[] possible, HashSet<Guid> enough)
    {
        List<(PossibleItem Kind, CatalogItem[] Items)> open = [.. possible.Select(kind => (kind, Array.FindAll(catalog.WithTags(kind.Tags), item => IsOpen(item, kind)))).Where(kind => kind.Item2.Length > 0)];
        if (open.Count == 0)
            throw Refusal.Rule(4103, $"Nothing left to draw of {string.Join(' ', possible[0].Tags)}");
        double left = Random.Shared.NextDouble() * open.Sum(one => one.Kind.Probability);
        (PossibleItem chosen, CatalogItem[] items) = open.Find(one => (left -= one.Kind.Probability) < 0) is { Kind: not null } hit ? hit : open[^1];
        return (items[Random.Shared.Next(items.Length)], Random.Shared.Next(chosen.Minimum, chosen.Maximum + 1));

        bool IsOpen(CatalogItem item, PossibleItem kind) =>
            (item.Card is not { } card || !enough.Contains(card.ZarnId))
            && (item.MaximumQuantity is not { } most || inventory.Held(db, profile, item.ItemId) + kind.Maximum <= most);
    }
}
