using Material.Icons;
using Zarn.Events;
using Zarn.Shop.Cards;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Shop.Collection;

/// <summary>The bar over the collection: the number of cards and slots, the dust, and buttons to search, filter and recycle.</summary>
internal sealed class CollectionBar : Row
{
    private const float BarHeight = 104, ButtonsFromEdge = 20;

    private readonly LimitedRosterCounter _counter;
    private readonly Row _buttons;

    public CollectionBar(CardServices services, Action search, Action filter, Action recycle)
    {
        _counter = new LimitedRosterCounter(services.Roster);
        Balance dust = new(CurrencyTypeMap.Currencies[CurrencyType.DustCurrency]);
        _buttons = new Row
        {
            Children =
            [
                new IconButton(MaterialIconKind.Magnify) { Press = search },
                new IconButton(MaterialIconKind.TuneVariant) { Press = filter },
                new IconButton(MaterialIconKind.Recycle) { Press = recycle },
            ],
        };
        Place = Place.Top(height: BarHeight);
        Padding = new Insets(ListRow.SideMargin, 0, ButtonsFromEdge, 0);
        Gap = 24;
        Children = [_counter, dust, new Element { Grow = 1 }, _buttons];
        // Without a limit of the collection the counter is hidden.
        Follow(services.Roster.Roster, held => _counter.Active = held.Slots > 0);
        Follow(services.Roster.Status, status => _counter.Color = status == RosterStatus.Overflow ? Palette.Negative : Palette.TextDiamond1);
        Follow(services.Store.PlayerCurrencies, _ => dust.Amount = services.Store.GetBalance(CurrencyType.DustCurrency));
    }

    /// <summary>Whether the player has cards. Without any, the buttons are disabled.</summary>
    public bool HasCards { set => _buttons.Interactable = value; }

    /// <summary>Counts the slots up from an earlier number.</summary>
    public void CountSlots(int previous, int now) => _counter.CountFrom(previous, now);
}
