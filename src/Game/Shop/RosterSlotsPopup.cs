using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Shop;

/// <summary>The sheet that sells slots for cards. It shows how many are missing: <c>new RosterSlotsPopup(shop).Open(this)</c></summary>
public sealed class RosterSlotsPopup(ShopServices shop) : MoneySheet(shop, CurrencyType.CollectionCardSlot, new Need(shop))
{
    private sealed class Need : Row
    {
        private readonly Notice _notice = new() { Grow = 1 };

        public Need(ShopServices shop)
        {
            Children = [_notice];
            Follow(shop.Roster.Roster, held => _notice.Text = held.Cards > held.Slots ? Texts.Shop_SlotsMissing(held.Cards - held.Slots) : default);
        }
    }
}
