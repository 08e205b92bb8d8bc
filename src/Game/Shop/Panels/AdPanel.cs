using Material.Icons;
using Zarn.Ads;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Packs;

namespace Zarn.Shop.Panels;

/// <summary>Something for whoever watches an advertisement, once a day.</summary>
internal sealed class AdPanel : Element
{
    private const float PanelHeight = 136, PackWidth = 75, PackAt = 30, BottleWidth = 104, BottleAt = 15, TextsAt = 133, WatchEnds = -4;

    private readonly ShopServices _shop;
    private readonly AdPlacement _placement;
    private readonly StoreOffer? _reward;
    private readonly OfferPanel _panel;
    private AdHandle? _ad;

    public AdPanel(ShopServices shop, AdPlacement placement)
    {
        (_shop, _placement) = (shop, placement);
        bool isPack = placement == AdPlacement.DailyFreeCardPack;
        OfferTag tag = isPack ? OfferTag.DailyFreeCardPack : OfferTag.DailyFreeAdrenaline;
        _reward = shop.Store.Offers.Value.Values.FirstOrDefault(offer => offer.HasTag(tag));
        Art picture = isPack && _reward is not null
            ? new Pack(_reward.GetLook(), PackWidth) { Place = Place.Left(PackAt, PackWidth) }
            : new Art(new GoodDrawing(Good.Adrenaline), BottleWidth) { Place = Place.Left(BottleAt, BottleWidth) };
        LocalizedText title = new(isPack ? Texts.Shop_FreePack : Texts.Shop_AdrenalineCount(_reward?.GetQuantityCurrency() ?? 0), TextStyle.Label);
        Row watch = new() { Padding = new Insets(0, WatchEnds), Gap = 12, Children = [new Icon(MaterialIconKind.TelevisionPlay, Palette.TextDiamond3, 32), new LocalizedText(Texts.Ads_Watch, TextStyle.Small, Palette.TextDiamond3)] };
        _panel = new OfferPanel(picture, title, watch, null, PanelHeight, TextsAt) { Place = Place.Top(), Press = Watch };
        Children = [_panel];
        Follow(shop.Store.Tokens, _ => ShowWhetherOpen());
    }

    protected override void OnDestroyed()
    {
        _ad?.Dispose();
        base.OnDestroyed();
    }

    /// <summary>Who has had the reward holds a token until the next day.</summary>
    private void ShowWhetherOpen() =>
        _panel.Interactable = _ad is null && _reward?.Items.Any(item => item.Type == EZarnItemType.Token && _shop.Store.GetTokenDetails(item.Id) is not null) != true;

    private void Watch()
    {
        if (_ad is not null)
            return;
        AdHandle ad = _ad = new AdHandle(_shop.Ads, AdType.Rewarded, _placement);
        ShowWhetherOpen();
        ad.OnAdLoaded += isThere =>
        {
            if (isThere)
                ad.TryShow();
            else
                LetGo();
        };
        // One that is shown is still to be closed.
        ad.OnAdShown += isShown =>
        {
            if (!isShown)
                LetGo();
        };
        ad.OnAdClosed += LetGo;
        ad.TryShow();
    }

    private void LetGo()
    {
        _ad?.Dispose();
        _ad = null;
        if (_panel.Exists)
            ShowWhetherOpen();
    }
}
