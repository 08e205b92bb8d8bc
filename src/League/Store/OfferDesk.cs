using Zarn.League.Hosting;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Store;

/// <summary>Carries offers out: takes, gives and draws in one go.</summary>
internal sealed class OfferDesk(Catalog catalog, Inventory inventory, LeagueClock clock)
{
    /// <summary>What players take themselves: only what is open to them now, in the form they have seen.</summary>
    public List<Holding> Take(Db db, Guid profile, Guid id, int revision)
    {
        Offer? offer = catalog.Offer(id);
        if (offer is not { Public: true } || offer.ApplicableStartDate > clock.Now || offer.ApplicableEndDate <= clock.Now)
            throw Refusal.Rule(4100, "The offer is unknown or not applicable now");
        return offer.Revision == revision ? Carry(db, profile, offer) : throw Refusal.Rule(4101, "The offer has changed");
    }

    /// <summary>Carries an offer out, whoever decided it. Tells each item once, with the quantities before and after.</summary>
    public List<Holding> Carry(Db db, Guid profile, Offer offer)
    {
        if (catalog.OneTimeToken(offer) is { } token && inventory.Held(db, profile, token) > 0)
            throw Refusal.Rule(4104, "The offer can be taken only once");
        OrderedDictionary<Guid, Holding> changes = [];
        // Paying first: an offer may take and give the same currency.
        foreach (ItemAmount item in offer.Items.Where(item => item.Quantity < 0).Concat(offer.Items.Where(item => item.Quantity > 0)))
            Change(item.ItemId, item.Quantity);
        foreach (Draw draw in offer.Draws)
        {
            for (int i = 0; i < draw.Times; i++)
            {
                PossibleItem kind = Pick(draw.Possible);
                Change(PickItem(db, profile, kind), Random.Shared.Next(kind.Minimum, kind.Maximum + 1));
            }
        }
        return [.. changes.Values];

        void Change(Guid item, int by)
        {
            Holding now = inventory.Change(db, profile, item, by, offer.QuantityPolicy);
            changes[item] = changes.TryGetValue(item, out Holding? first) ? now with { QuantityBefore = first.QuantityBefore } : now;
        }
    }

    private static PossibleItem Pick(PossibleItem[] possible)
    {
        double left = Random.Shared.NextDouble() * possible.Sum(kind => kind.Probability);
        return Array.Find(possible, kind => (left -= kind.Probability) < 0) ?? possible[^1];
    }

    /// <summary>Any fitting item that the player may still hold more of.</summary>
    private Guid PickItem(Db db, Guid profile, PossibleItem kind)
    {
        CatalogItem[] fitting = catalog.WithTags(kind.Tags);
        CatalogItem[] open = [.. fitting.Where(item => item.MaximumQuantity is not { } most || inventory.Held(db, profile, item.ItemId) + kind.Maximum <= most)];
        return open.Length > 0
            ? open[Random.Shared.Next(open.Length)].ItemId
            : throw Refusal.Rule(4103, $"Nothing left to draw of {string.Join(' ', kind.Tags)}");
    }
}
