using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Goods;
using Zarn.UI.Packs;

namespace Zarn.Shop;

/// <summary>The contents of a bundle.</summary>
/// <param name="Money">The amounts by currency, in the usual order.</param>
/// <param name="Packs">The packs, the best first.</param>
/// <param name="Vouchers">The number of vouchers for a first pick of the draft.</param>
internal sealed record BundleContents(IReadOnlyList<(CurrencyType Currency, int Quantity)> Money, IReadOnlyList<BundlePack> Packs, int Vouchers)
{
    /// <summary>How many kinds of packs and money fit into a large and a small picture.</summary>
    private const int MostLarge = 3, MostSmall = 2, Larger = 3;

    public static BundleContents Of(StoreOffer offer, ISecondaryStoreManager store) => new(
        [
            .. offer.Items.Where(static item => item is { IsCurrency: true, Quantity: > 0 })
                .Select(static item => (Currency: CurrencyTypeMap.GetCurrencyTypeFromItem(item.Item), item.Quantity))
                .Where(static money => money.Currency is not null)
                .Select(static money => (money.Currency!.Value, money.Quantity))
                .OrderBy(static money => CurrencyTypeMap.Currencies[money.Value].OrderingPriority),
        ],
        [.. store.GetTeamPacksForOffer(offer.Items, offer.IsEventBundle ? offer.Teams : []).OrderByDescending(static pack => pack.Offer.Strength)],
        offer.Items.Where(static item => item is { Is2025FirstDraftVoucher: true, Quantity: > 0 }).Sum(static item => item.Quantity));

    /// <summary>A picture of all contents together.</summary>
    public BundleDrawing Draw(bool isLarge)
    {
        int most = isLarge ? MostLarge : MostSmall;
        PackLook?[] packs = [.. Packs.Take(most).Select(static pack => pack.Offer.GetLook())];
        Heap?[] money = [.. Money.Take(most).Select(static (money, place) => MakeHeap(money.Currency, money.Quantity, place))];
        return new BundleDrawing(
            packs.ElementAtOrDefault(0), packs.ElementAtOrDefault(1), packs.ElementAtOrDefault(2),
            money.ElementAtOrDefault(0), money.ElementAtOrDefault(1), money.ElementAtOrDefault(2), isLarge);
    }

    /// <summary>Draws the first heaps larger than usual, because a single coin would be lost beside packs.</summary>
    private static Heap MakeHeap(CurrencyType currency, int quantity, int place) =>
        new(CurrencyTypeMap.GetGood(currency), (int)CurrencyTypeMap.GetPackStrengthLevel(currency, quantity) + (place < MostSmall ? Larger : 1));

    /// <summary>The name of a bundle or a box in the shop.</summary>
    public TextData GetName(ShopOffers item)
    {
        StoreOffer offer = item.Offer;
        if (offer.IsEventBundle)
            return Texts.Shop_BoxOf(Packs.Sum(static pack => pack.Quantity));
        if (offer.BundleData.UI?.LocalizationId is { } name)
            return TextData.Localized(name, offer.Name);
        return item.Product is { } product ? TextData.Literal(product.PrimaryStorePack.Title) : offer.GetPackName();
    }
}
