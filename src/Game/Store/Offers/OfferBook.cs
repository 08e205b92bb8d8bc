using Zarn.Store.Catalog;

namespace Zarn.Store.Offers;

/// <summary>All offers of one reading, with the indices to find them. It is immutable, so it can be made in the background.</summary>
internal sealed class OfferBook
{
    public static readonly OfferBook Empty = new([], static _ => null);

    private readonly Dictionary<Guid, StoreOffer> _offers = [];
    private readonly Dictionary<Guid, StoreOffer> _primaryStoreOffers = [];
    private readonly Dictionary<Guid, List<StoreOffer>> _byToken = [];

    public OfferBook(IEnumerable<Offer> offers, Func<Guid, ExtractedCatalogItem?> findItem)
    {
        foreach (StoreOffer offer in offers.Select(offer => new StoreOffer(offer, findItem)))
        {
            StoreOfferItem[] taken = [.. offer.Items.Where(item => item.Quantity < 0)];
            if (offer.HasTag(OfferTag.PrimaryStore))
            {
                if (taken is [{ } product, ..])
                    _primaryStoreOffers.TryAdd(product.Id, offer);
                continue;
            }
            if (!_offers.TryAdd(offer.Id, offer))
                continue;
            foreach (StoreOfferItem token in taken.Where(item => !item.IsCurrency && !item.HasTag(EZarnItemTag.Player)))
            {
                if (!_byToken.TryGetValue(token.Id, out List<StoreOffer>? linked))
                    _byToken[token.Id] = linked = [];
                linked.Add(offer);
            }
        }
    }

    /// <summary>The offers that don't cost play money.</summary>
    public IReadOnlyDictionary<Guid, StoreOffer> Offers => _offers;

    /// <summary>The offers for products that cost play money, by the token that a purchase grants.</summary>
    public IReadOnlyDictionary<Guid, StoreOffer> PrimaryStoreOffers => _primaryStoreOffers;

    public IReadOnlyList<StoreOffer> GetLinkedOffersByToken(Guid tokenId) => _byToken.TryGetValue(tokenId, out List<StoreOffer>? linked) ? linked : [];

    /// <summary>The tokens that an offer takes, those that it gives, and those that come out of these in turn.</summary>
    public IReadOnlyList<Guid> GetTokensOf(StoreOffer offer)
    {
        HashSet<Guid> tokens = [.. offer.Items.Where(item => item.Quantity < 0 && item.HasTag(EZarnItemTag.Token)).Select(item => item.Id)];
        Add(offer);
        return [.. tokens];

        void Add(StoreOffer next)
        {
            foreach (StoreOfferItem token in next.Items.Where(item => item.IsGainedClaimableToken && tokens.Add(item.Id)))
            {
                foreach (StoreOffer linked in GetLinkedOffersByToken(token.Id))
                    Add(linked);
            }
        }
    }
}
