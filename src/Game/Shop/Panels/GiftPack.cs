using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Packs;

namespace Zarn.Shop.Panels;

/// <summary>The pack in a gift. It is for the next game, so another pack takes its place before that one begins.</summary>
internal sealed class GiftPack : Element
{
    private static readonly TimeSpan _oneSecond = TimeSpan.FromSeconds(1);

    private readonly ShopServices _shop;
    private readonly StoreOffer _gift;
    private readonly float _width;
    private StoreOffer? _pack;

    public GiftPack(ShopServices shop, StoreOffer gift, float width) => (_shop, _gift, _width) = (shop, gift, width);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
        Every(_oneSecond, Show);
    }

    private void Show()
    {
        if (PreregistrationGift.FindPack(_shop, _gift) is not { } pack || pack == _pack)
            return;
        _pack = pack;
        Children = [new Pack(pack.GetLook(), _width)];
    }
}
