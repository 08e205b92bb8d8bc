using Zarn.Core;
using Zarn.Engine;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Utils;
using Zarn.Store.Catalog;

namespace Zarn.Store;

// Offers. The main menu waits for the few hundred that the game can't do without; the thousands of cards and packs follow behind it.
internal sealed partial class SecondaryStoreManager
{
    private const int OffersLimit = 100;

    private static readonly OnlineCall _fetchMandatory = new(FeatureCode.Catalog, FeatureStoreCode.FetchOffers, LogCategory.Store)
    {
        Retry = RetryConfig.SecondaryStore,
        FailureLevel = LogLevel.Critical,
    };

    private static readonly OnlineCall _fetchAll = _fetchMandatory with { Step = FeatureStoreCode.FetchCompressedOffers };

    private OfferBook _offers = OfferBook.Empty;

    public event Action? OnNewOffers;

    public IReadOnlyDictionary<Guid, StoreOffer> Offers => _offers.Offers;

    public bool DelayedOffersReady { get; private set; }

    public IReadOnlyList<StoreOffer> GetLinkedOffersByToken(Guid tokenId) => _offers.GetLinkedOffersByToken(tokenId);

    private async Task FetchMandatoryOffers()
    {
        List<Offer> offers = [];
        int count;
        do
        {
            string url = $"{online.Urls.Resource("spacesOffers", 1)}?tags=fetch_mandatory&offset={offers.Count}&limit={OffersLimit}";
            OnlineAsyncResult<OfferList> page = await online.Send<OfferList>(ZarnHttpRequest.Get(url), _fetchMandatory);
            if (page.Failed)
                return;
            offers.AddRange(page.Result.Offers);
            count = page.Result.Offers.Count;
        }
        while (count == OffersLimit);
        await Take(offers);
    }

    private async Task FetchAllOffers()
    {
        OnlineAsyncResult<CompressedOffers> packed = await online.Send<CompressedOffers>(ZarnHttpRequest.Get($"{online.Urls.Resource("spacesOffers", 1)}/all"), _fetchAll);
        if (packed.Failed)
            return;
        OfferList? all = await CompressionHelper.DecompressCatalog<OfferList>(packed.Result.Offers);
        await Take(all?.Offers ?? []);
        DelayedOffersReady = true;
    }

    private async Task Take(List<Offer> offers)
    {
        _offers = await Task.Run(() => new OfferBook(offers, catalog.GetItemForId));
        Guard.Raise(OnNewOffers);
    }
}
