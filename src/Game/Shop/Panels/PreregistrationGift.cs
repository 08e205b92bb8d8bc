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

    private static readonly Guid _token = new("867532f7-4028-4931-8cf3-cdf53ab90ace");

    public PreregistrationGift(ShopServices shop, StoreOffer gift)
    {
        StoreOffer? pack = FindPack(shop, gift);
        Button claim = new Button(Texts.Button_Claim, ButtonKind.Primary, ButtonSize.Small)
        {
            Press = () => Forget(shop.Purchases.ApplyOffers(shop.Store, Ask(shop, gift))),
        }.WaitFor(shop.Store.OnTheirWay, gift.Id);
        Element picture = pack is null ? new Element() : new Pack(pack.GetLook(), PackWidth) { Position = new(PackAt, PackTop), Rotation = PackTurn };
        Place = Place.Top();
        Children = [new OfferPanel(picture, Texts.Shop_GiftForYou, pack?.GetPackName() ?? default, claim, PanelHeight, TextsAt) { Place = Place.Top() }];
    }

    /// <summary>The offer for which the player's token is exchanged; null for players without a gift.</summary>
    public static StoreOffer? Find(ISecondaryStoreManager store) =>
        store.GetTokenDetails(_token) is { Quantity: > 0 } && store.GetLinkedOffersByToken(_token) is [var gift, ..] ? gift : null;

    /// <summary>The request to take the gift.</summary>
    public static StoreOfferBuyRequest Ask(ShopServices shop, StoreOffer gift) => new(gift) { Game = FindGame(shop) };

    /// <summary>The pack in the gift; null if it isn't a pack.</summary>
    public static StoreOffer? FindPack(ShopServices shop, StoreOffer gift) =>
        gift.Items.FirstOrDefault(static item => item.IsGainedClaimableToken) is { } pack ? shop.Store.GetExchange(pack.Id, FindGame(shop)) : null;

    /// <summary>The teams for the gift's pack: those of the next event, so that some of the cards can play in it.</summary>
    private static IReadOnlyList<TeamId> FindGame(ShopServices shop) => Kickoffs.FindNextGame(shop.Kickoffs.Events.Value) is { } next ? [next.AwayTeam, next.HomeTeam] : [];
}
