/*
 * Lists three advertisement pictures for the gallery, each made by its own lambda; the row's
 * Advertiser has no Tile, so its lamps wait until the timeout.
 */
using Zarn.Gallery;

using static Zarn.UI.Overlays.OverlayPictures;

namespace Zarn.Ads;

internal sealed class AdPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        Over("ad-half-time", static () => new HalfTimeAdScreen("game", new Advertiser { HasAds = false }).Open()),
        Over("ad-loading", static () => AdsLoadingScreen.Show()),
        new("ad-row", static () => new Column { Place = Place.Top(), Padding = new Insets(ListRow.SideMargin, 120), Children = [new ImmersiveAd(new Advertiser())] }),
    ];
}
