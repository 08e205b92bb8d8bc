using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Shop;

/// <summary>Knows whether the shop has coins or diamonds to give away today. They lie under "Currencies", the last page, where few would look.</summary>
internal sealed class DailyGift : Behaviour
{
    private static readonly TimeSpan _tick = TimeSpan.FromSeconds(1);

    private readonly ISecondaryStoreManager _store;
    private readonly Action _show;
    private StoreOffer[] _gifts = [];

    /// <summary>Add it to the element that shows it.</summary>
    /// <param name="store">The player's store.</param>
    /// <param name="show">Called when <see cref="IsWaiting"/> may have changed. Nobody tells when a gift can be taken again, so that's each second.</param>
    public DailyGift(ISecondaryStoreManager store, Action show)
    {
        (_store, _show) = (store, show);
        Follow(store.Offers, offers =>
        {
            // Rewards of adverts are daily too, but no part of the shop.
            _gifts =
            [
                .. offers.Values.Where(static offer => offer is { IsDailyOffer: true, IsCurrency: true } && offer.HasTag(OfferTag.Shop)
                    && CurrencyTypeMap.GetCurrencyTypeFromOffer(offer) is CurrencyType.MainCurrency or CurrencyType.HardCurrency),
            ];
            show();
        });
        Follow(store.Tokens, _ => show());
    }

    /// <summary>Whether the player can take it now.</summary>
    public bool IsWaiting =>
        _store.InventoryReceived && Array.Exists(_gifts, gift => gift.IsVisible() && gift.IsAvailable() && _store.FindTaken(gift) is null);

    protected override void OnEnabled() => Every(_tick, _show);
}
