using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Shop;

/// <summary>
/// The sheet that sells adrenaline during a game. It shows how much the line-up could still use: <c>new AdrenalinePopup(shop,
/// 30).Open(this)</c>
/// </summary>
/// <param name="shop">The shop in which it is bought.</param>
/// <param name="remaining">How much adrenaline may still be spent in the event.</param>
public sealed class AdrenalinePopup(ShopServices shop, int remaining) : MoneySheet(shop, CurrencyType.AdrenalineCurrency, new Need(shop, remaining))
{
    private sealed class Need : LocalizedText
    {
        public Need(ShopServices shop, int remaining) : base(TextStyle.Body, Palette.TextDiamond2) =>
            Follow(shop.Store.PlayerCurrencies, purse => TextData = Texts.Shop_AdrenalineOfUse(Math.Max(0, remaining - purse.AdrenalineQuantity)));
    }
}
