using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Shop;

/// <summary>Sells adrenaline during a game, and says how much more of it the line-up could use: <c>new AdrenalinePopup(shop, 30).Open(this)</c></summary>
/// <param name="shop">Where it is bought.</param>
/// <param name="remaining">What modifiers may still cost in the event.</param>
public sealed class AdrenalinePopup(ShopServices shop, int remaining) : MoneySheet(shop, CurrencyType.AdrenalineCurrency, new Need(shop, remaining))
{
    private sealed class Need : LocalizedText
    {
        public Need(ShopServices shop, int remaining) : base(TextStyle.Body, Palette.TextDiamond2) =>
            Follow(shop.Store.PlayerCurrencies, purse => TextData = Texts.Shop_AdrenalineOfUse(Math.Max(0, remaining - purse.AdrenalineQuantity)));
    }
}
