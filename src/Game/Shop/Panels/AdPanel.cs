/*
 * Puts together an offer panel for one advertisement placement: a picture and title of the reward,
 * and a text that tells whether it can be watched now. The button's behaviour and the timer share
 * the same placement's availability, and the timer tells the behaviour when the wait is over.
 */
using Zarn.Ads;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Packs;

namespace Zarn.Shop.Panels;

/// <summary>A panel with rewards for watching an advertisement, each once a day.</summary>
internal sealed class AdPanel : Element
{
    private const float PanelHeight = 136, PackWidth = 75, PackAt = 30, BottleWidth = 104, BottleAt = 15, TextsAt = 133, WatchEnds = -4;

    public AdPanel(ShopServices shop, AdPlacement placement)
    {
        ILive<AdAvailability> availability = shop.Ads.GetAdAvailability(placement);
        bool isPack = placement == AdPlacement.DailyFreeCardPack;
        // Null for any other placement, which then shows the bottle.
        StoreOffer? pack = isPack ? new AdRewards(shop.Store).GetLinkedOffer(placement) : null;
        Art picture = pack is null
            ? new Art(new GoodDrawing(Good.Adrenaline), BottleWidth) { Place = Place.Left(BottleAt, BottleWidth) }
            : new Pack(pack.GetLook(), PackWidth) { Place = Place.Left(PackAt, PackWidth) };
        LocalizedText title = new(isPack ? Texts.Shop_FreePack : Texts.Shop_AdrenalineCount(availability.Value.RewardQuantity), TextStyle.Label);
        AdsButtonDecorator watching = new(shop.Ads, placement);
        AdsRefreshTimer watch = new(availability, shop.Kickoffs) { Padding = new Insets(0, WatchEnds) };
        // A wait can end without a new availability being reported, so the button has to look
        // again at that moment.
        watch.Over += watching.ShowWhetherOpen;
        Place = Place.Top();
        Children = [new OfferPanel(picture, title, watch, null, PanelHeight, TextsAt) { Place = Place.Top(), Behaviours = [watching] }];
    }
}
