using System.Collections.Concurrent;
using System.Collections.Frozen;
using Zarn.League.World;

namespace Zarn.League.Store;

/// <summary>All items and offers of the store, to be found by id and by tags.</summary>
internal sealed class Catalog
{
    private readonly FrozenDictionary<Guid, CatalogItem> _items;
    private readonly FrozenDictionary<Guid, Offer> _offers;
    private readonly FrozenDictionary<Guid, Guid> _oneTimeTokens;
    private readonly ConcurrentDictionary<string, CatalogItem[]> _byTags = new(StringComparer.OrdinalIgnoreCase);

    private readonly GameShop _games;

    public Catalog(StoreContent content, GameShop games)
    {
        Content = content;
        _games = games;
        _items = content.Items.ToFrozenDictionary(item => item.ItemId);
        _offers = content.Offers.ToFrozenDictionary(offer => offer.OfferId);
        _oneTimeTokens = content.Offers
            .Select(offer => (offer.OfferId, Token: offer.Face.UI?.OneTimePurchaseToken ?? FirstTimeToken(offer)))
            .Where(offer => offer.Token is not null)
            .ToFrozenDictionary(offer => offer.OfferId, offer => offer.Token!.Value);
    }

    public StoreContent Content { get; }

    public CatalogItem? Item(Guid id) => _items.GetValueOrDefault(id);

    public Offer? Offer(Guid id) => _offers.GetValueOrDefault(id) ?? _games.Now.Offers.GetValueOrDefault(id);

    /// <summary>The offers of the store's files and the packs for this week's and the next week's games.</summary>
    public IEnumerable<Offer> Offers => Content.Offers.Concat(_games.Now.Listed);

    /// <summary>The item that marks a one-time offer as taken by its owner; null for other offers.</summary>
    public Guid? OneTimeToken(Offer offer) => _oneTimeTokens.TryGetValue(offer.OfferId, out Guid token) ? token : null;

    /// <summary>Every item that carries all the tags.</summary>
    public CatalogItem[] WithTags(string[] tags) =>
        _byTags.GetOrAdd(string.Join(',', tags), _ => [.. Content.Items.Where(item => tags.All(item.Has))]);

    /// <summary>The item of a currency, by its <see cref="CurrencyTag"/>.</summary>
    public Guid Currency(string tag) => WithTags([tag]).Single(item => item.Type == ItemType.Currency).ItemId;

    private Guid? FirstTimeToken(Offer offer) =>
        offer.Items.FirstOrDefault(item => item.Quantity > 0 && Item(item.ItemId)?.Type == ItemType.FirstTimeToken)?.ItemId;
}
