using Zarn.Events;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Overlays;
using Zarn.UI.Packs;

namespace Zarn.Shop.Panels;

/// <summary>The panel of a gift for the player. It stays until they have taken it.</summary>
internal sealed class PreregistrationGift : Element
{
    private const float PanelHeight = 160, PackWidth = 144, PackAt = 32, PackTop = 20, PackTurn = -8, TextsAt = 217;

    public PreregistrationGift(ShopServices shop, StoreOffer gift)
    {
        StoreOffer? pack = FindPack(shop, gift);
        Button claim = new Button(Texts.Button_Claim, ButtonKind.Primary, ButtonSize.Small)
        {
            Press = () => Forget(shop.Purchases.ApplyOffers(shop.Store, Ask(shop, gift))),
        }.WaitFor(shop.Store.OnTheirWay, gift.Id);
        GiftPack picture = new(shop, gift, PackWidth) { Position = new(PackAt, PackTop), Rotation = PackTurn };
        Place = Place.Top();
        Children = [new OfferPanel(picture, Texts.Shop_GiftForYou, pack?.GetPackName() ?? default, claim, PanelHeight, TextsAt) { Place = Place.Top() }];
    }

    /// <summary>The request to take the gift.</summary>
    public static StoreOfferBuyRequest Ask(ShopServices shop, StoreOffer gift) => new(gift) { Game = FindGame(shop) };

    /// <summary>The pack in the gift; null if it isn't a pack.</summary>
    public static StoreOffer? FindPack(ShopServices shop, StoreOffer gift) => WaitingGift.FindPack(shop.Store, gift, FindGame(shop));

    /// <summary>The teams for the gift's pack, so that some of its cards can play soon.</summary>
    private static IReadOnlyList<TeamId> FindGame(ShopServices shop) => Kickoffs.FindGameOfGift(shop.Kickoffs.Events.Value) is { } next ? [next.AwayTeam, next.HomeTeam] : [];
}
