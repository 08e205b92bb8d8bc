/*
 * Answers the store's requests: catalog and offers through the gateway, and what a player holds,
 * buys or resets through the services. Map only registers handlers, which run later as calls come
 * in. Told shapes an item or offer for the client, and Pack compresses the two full lists, whose
 * answers are kept between calls. Changes to a player's items go to OfferDesk and Inventory with
 * the call's own db.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Zarn.League.Hosting;
using Zarn.League.World;

namespace Zarn.League.Store;

/// <summary>Catalog, offers and what players hold.</summary>
internal sealed class StoreArea(Catalog catalog, GameShop games, Inventory inventory, OfferDesk offers, IEnumerable<IInventoryReset> others,
    LeagueClock clock) : IArea
{
    /// <summary>
    /// Null until all offers are first asked for. Shelf and answer are replaced together as one
    /// object, so an answer can't be matched with the wrong shelf.
    /// </summary>
    private PackedOffers? _packedOffers;

    public string Tables => Inventory.Tables;

    public void Map(Routes routes)
    {
        // Every client reads all items and all offers when it starts, so both are packed once.
        var items = new Lazy<Answer>(() => Pack("compressedItems", new { Items = catalog.Content.Items.Select(Told) }));
        routes.Gateway.Get("v1/spaces/{spaceId}/items/all", (_, _) => items.Value);
        RouteGroup ofTheWeek = routes.Gateway.UpToDate;
        ofTheWeek.Get("v1/spaces/{spaceId}/offers/all", (_, _) => AllOffers());
        // Filters before paging, so that a page counts matching offers only, and shapes just the
        // offers of that page.
        ofTheWeek.Get("v1/spaces/{spaceId}/offers", (call, _) =>
            new { Offers = call.Page().Of(catalog.Offers.Where(offer => call.Selects(offer.Has))).Select(Told) });

        routes.Services.Ask("playerInventory/requestInventoryAll", (call, db) => new { Items = inventory.All(db, call.ProfileId) });
        routes.Services.Ask("playerInventory/searchInventoryAll", (call, db) =>
        {
            // An item that has left the catalog has no type, so Equals gets null and the item is
            // left out here, though requestInventoryAll still lists it.
            string type = call.Body<Search>().Filter.Type;
            return new
            {
                Items = inventory.All(db, call.ProfileId)
                    .Where(held => type.Equals(catalog.Item(held.ItemId)?.Type, StringComparison.OrdinalIgnoreCase)),
            };
        });
        routes.Services.Post("playerInventory/applyOffer", (call, db) =>
        {
            OfferToApply wanted = call.Body<OfferToApply>();
            // The multiplier is checked before Take runs, so a refused call has taken no price.
            // The transaction id is new for each call and isn't stored here.
            return wanted.Multiplier == 1
                ? new { TransactionId = Guid.NewGuid(), Items = offers.Take(db, call.ProfileId, wanted.OfferId, wanted.OfferRevision) }
                : throw Refusal.Unreadable("Offers are applied one at a time");
        });
        routes.Services.Post("playerInventory/deleteInventory", (call, db) =>
        {
            // Clearing the inventory isn't enough: the other areas hold items taken out of it,
            // such as cards in line-ups, and would give them back to a player who has just been
            // reset.
            inventory.Reset(db, call.ProfileId);
            foreach (IInventoryReset area in others)
                area.Reset(db, call.ProfileId);
            return Answer.Done;
        });
    }

    /// <summary>All offers, packed anew when the week changes and other games are on sale.</summary>
    private Answer AllOffers()
    {
        GameShop.Shelf now = games.Now;
        PackedOffers? packed = _packedOffers;
        // Also true at the first call, when nothing is packed yet and null is compared with the
        // shelf.
        if (packed?.Of != now)
            _packedOffers = packed = new(now, Pack("compressedOffers", new { Offers = catalog.Offers.Select(Told) }));
        return packed.Answer;
    }

    /// <summary>
    /// Obj falls back from card to modifier to an empty object, so an item with neither, such as a
    /// currency, doesn't send null.
    /// </summary>
    private object Told(CatalogItem item) => new
    {
        item.ItemId,
        SpaceId = Wire.Space,
        item.NameId,
        item.Type,
        item.Revision,
        LastModified = clock.Started,
        item.MaximumQuantity,
        item.Tags,
        Obj = item.Card ?? item.Modifier ?? new object(),
        item.Duration,
    };

    /// <summary>
    /// Prices keep their negative sign: slots.more goes out as -50 diamonds and 10 slots.
    /// </summary>
    private object Told(Offer offer) => new
    {
        offer.OfferId,
        nameId = offer.NameId,
        offer.Type,
        offer.Revision,
        offer.Tags,
        Items = offer.Items.Select(item => new { item.ItemId, item.Quantity, Replacements = Array.Empty<object>() }),
        DynamicItemsGroups = offer.Draws.Select(draw => new
        {
            DrawMode = "Random",
            IterationCount = draw.Times,
            PossibleItems = draw.Possible.Select(kind => new
            {
                MinimumQuantity = kind.Minimum,
                MaximumQuantity = kind.Maximum,
                kind.Probability,
                kind.Tags,
            }),
        }),
        offer.Public,
        offer.ApplicableStartDate,
        offer.ApplicableEndDate,
        offer.VisibleStartDate,
        offer.VisibleEndDate,
        QuantityBehaviourPolicy = offer.QuantityPolicy,
        LastModified = clock.Started,
        Obj = offer.Face,
        PartitionIndex = 0,
        SpaceId = Wire.Space,
    };

    /// <summary>
    /// The hashes are taken from the JSON before compression, so they match only once base64 and
    /// gzip have been undone.
    /// </summary>
    private Answer Pack(string name, object content)
    {
        byte[] json = Json.Write(content);
        using var packed = new MemoryStream();
        // This block must end before the bytes are read, because gzip writes its last data and
        // trailer when disposed. leaveOpen keeps the stream open for Length, which is needed since
        // GetBuffer may return more bytes than were written.
        using (var gzip = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            gzip.Write(json);
        return Answer.Of(new Dictionary<string, object>
        {
            [name] = Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length),
            ["LastModified"] = clock.Started,
#pragma warning disable CA5350, CA5351 // The client compares whichever of the three hashes it knows. They detect damage and needn't withstand an attacker.
            ["Md5"] = Convert.ToHexStringLower(MD5.HashData(json)),
            ["Sha1"] = Convert.ToHexStringLower(SHA1.HashData(json)),
#pragma warning restore CA5350, CA5351
            ["Sha256"] = Convert.ToHexStringLower(SHA256.HashData(json)),
        });
    }

    private sealed record PackedOffers(GameShop.Shelf Of, Answer Answer);

    private sealed record Search(Filter Filter);

    private sealed record Filter(string Type);

    private sealed record OfferToApply(Guid OfferId, int OfferRevision, int Multiplier = 1);
}
