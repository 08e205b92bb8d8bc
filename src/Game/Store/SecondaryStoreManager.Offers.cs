using System.Text.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Parameters;
using Zarn.Online.Utils;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;

namespace Zarn.Store;

// Offers. The main menu waits for the few hundred that the game can't do without; the thousands of cards and packs are loaded afterwards.
internal sealed partial class SecondaryStoreManager
{
    private const int OffersLimit = 100;

    /// <summary>As many as there usually are: one after another they would take three times as long.</summary>
    private const int PagesAtOnce = 3;

    private static readonly OnlineCall _fetchMandatory = new(FeatureCode.Catalog, FeatureStoreCode.FetchOffers, LogCategory.Store)
    {
        Retry = RetryConfig.SecondaryStore,
        FailureLevel = LogLevel.Critical,
    };

    private static readonly OnlineCall _fetchAll = _fetchMandatory with { Step = FeatureStoreCode.FetchCompressedOffers };

    /// <summary>A Tuesday, when a week of the season begins, at an hour when the last games of the week before are surely over.</summary>
    private static readonly DateTime _firstWeek = new(2024, 1, 2, 12, 0, 0, DateTimeKind.Utc);

    private readonly Live<IReadOnlyDictionary<Guid, StoreOffer>> _known = new(OfferBook.Empty.Offers);
    private OfferBook _offers = OfferBook.Empty;
    private Task<OnlineAsyncResult>? _fetching;
    private int _weekOfOffers;

    public event Action<Guid>? OnOffersApplied;

    public ILive<IReadOnlyDictionary<Guid, StoreOffer>> Offers => _known;

    /// <summary>The offers for products that cost play money, by the token that a purchase grants.</summary>
    internal IReadOnlyDictionary<Guid, StoreOffer> PrimaryStoreOffers => _offers.PrimaryStoreOffers;

    public bool DelayedOffersReady { get; private set; }

    /// <summary>Whether the offers are known that the game can't do without. For tools: the main menu waits until they have been asked for.</summary>
    public bool MandatoryOfferReady { get; private set; }

    public IReadOnlyList<StoreOffer> GetLinkedOffersByToken(Guid tokenId) => _offers.GetLinkedOffersByToken(tokenId);

    /// <summary>All items that an offer may draw.</summary>
    public IReadOnlyList<ExtractedCatalogItem> GetAllPossibleItems(Guid offerId) =>
        [.. _offers.Offers.GetValueOrDefault(offerId)?.DynamicItems.SelectMany(static draw => draw.PossibleItems).SelectMany(drawn => catalog.SearchItems(drawn.Tags)) ?? []];

    /// <summary>Whether an offer gives, or may draw, tokens that other offers exchange.</summary>
    public bool HasLinkedOffers(Guid offerId) => GetTokensIn(offerId).Any();

    /// <summary>The offers that exchange the tokens which this one gives or may draw.</summary>
    public IReadOnlyList<StoreOffer> GetLinkedOffers(Guid offerId) => [.. GetTokensIn(offerId).SelectMany(token => GetLinkedOffersByToken(token).Take(1))];

    private IEnumerable<Guid> GetTokensIn(Guid offerId) =>
        (_offers.Offers.GetValueOrDefault(offerId)?.Items.Where(static item => item.Quantity > 0).Select(static item => item.Item) ?? [])
            .Concat(GetAllPossibleItems(offerId)).Where(static item => item.Type == EZarnItemType.Token).Select(static item => item.Id);

    /// <summary>The number of the current week. Each week has offers for its own games.</summary>
    private static int Week => (int)((TimeUtils.ServerTime() - _firstWeek).TotalDays / 7);

    private async Task FetchMandatoryOffers()
    {
        List<Offer> offers = [];
        for (bool isWhole = false; !isWhole;)
        {
            int read = offers.Count;
            foreach (OnlineAsyncResult<OfferList> page in await Task.WhenAll(Enumerable.Range(0, PagesAtOnce).Select(next => FetchPage(read + next * OffersLimit))))
            {
                // The missing offers come with all the others.
                if (page.Failed)
                    return;
                offers.AddRange(page.Result.Offers);
                isWhole = page.Result.Offers.Count < OffersLimit;
                if (isWhole)
                    break;
            }
        }
        await Take(offers);
    }

    private Task<OnlineAsyncResult<OfferList>> FetchPage(int offset) => online.Send<OfferList>(
        ZarnHttpRequest.Get($"{online.Urls.Resource("spacesOffers", 1)}?tags=fetch_mandatory&offset={offset}&limit={OffersLimit}"), _fetchMandatory);

    /// <summary>Callers who ask at the same time share one request.</summary>
    public Task<OnlineAsyncResult> RequestOffersAsync() => _fetching is { IsCompleted: false } ? _fetching : _fetching = ReadAllOffers();

    private async Task<OnlineAsyncResult> ReadAllOffers()
    {
        int week = Week;
        OnlineAsyncResult<CompressedOffers> packed = await online.Send<CompressedOffers>(ZarnHttpRequest.Get($"{online.Urls.Resource("spacesOffers", 1)}/all"), _fetchAll);
        if (packed.Failed)
            return packed.Error;
        try
        {
            OfferList? all = await CompressionHelper.DecompressCatalog<OfferList>(packed.Result.Offers);
            _weekOfOffers = week;
            await Take(all?.Offers ?? [], isAll: true);
            return OnlineAsyncResult.Done;
        }
        catch (Exception failure) when (failure is FormatException or InvalidDataException or JsonException)
        {
            Logger.CriticalAll(LogCategory.Store, "Error in FetchDelayedOffers ! {0}", failure.Message);
            return ServiceError.CreateZarnError(_fetchAll.Feature, _fetchAll.Step, (int)PlatformZarnCode.FailedDeserialization);
        }
    }

    /// <summary>Replaces the known offers, as those that are missing now have ended.</summary>
    private async Task Take(List<Offer> offers, bool isAll = false)
    {
        OfferBook known = _offers;
        _offers = await Task.Run(() => new OfferBook(offers, catalog.GetItemForId));
        // There may be an offer now for a token that the player paid for earlier.
        if (_offers.PrimaryStoreOffers.Keys.Any(product => !known.PrimaryStoreOffers.ContainsKey(product)))
            _hasLookedForUnopened = false;
        DelayedOffersReady |= isAll;
        MandatoryOfferReady = true;
        _known.Value = _offers.Offers;
    }
}
