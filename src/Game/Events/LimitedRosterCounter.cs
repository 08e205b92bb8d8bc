using Zarn.Engine.Layout;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI;
using Zarn.UI.Colors;

namespace Zarn.Events;

/// <summary>How many cards the collection holds, and how many fit. Slots that were bought are counted up.</summary>
public sealed class LimitedRosterCounter : Row
{
    private static readonly Pace _counting = new(3, Eases.InQuart);

    private readonly LimitedRosterManager _roster;
    private readonly LocalizedText _cards = new(TextStyle.Number), _slots = new(TextStyle.Number, Palette.TextDiamond3);
    private int _shownSlots;

    /// <summary>Follows the roster while it is shown.</summary>
    public LimitedRosterCounter(LimitedRosterManager roster)
    {
        _roster = roster;
        Gap = 8;
        Children = [_cards, new LocalizedText(TextData.Literal("/"), TextStyle.Number, Palette.TextDiamond3), _slots];
    }

    /// <summary>Shows the numbers as they are now.</summary>
    public void UpdateCounter(int cards, int slots)
    {
        _cards.Count(TextData.Value(cards));
        ShowSlots(slots);
    }

    /// <summary>Counts the slots up to what they are after a purchase, slowly at first.</summary>
    public void UpdateCounterOnNewSlotsBought(int before, int now)
    {
        ShowSlots(before);
        this.Animate(() => _shownSlots, ShowSlots, now, _counting);
    }

    /// <inheritdoc/>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        _roster.OnRosterUpdated += UpdateCounter;
        UpdateCounter(_roster.CollectionCardQuantity, _roster.CollectionCardSlotQuantity);
    }

    /// <inheritdoc/>
    protected override void OnDisabled()
    {
        _roster.OnRosterUpdated -= UpdateCounter;
        base.OnDisabled();
    }

    private void ShowSlots(int slots)
    {
        _shownSlots = slots;
        _slots.Count(TextData.Value(slots));
    }
}
