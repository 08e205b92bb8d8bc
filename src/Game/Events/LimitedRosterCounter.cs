using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.UI;

namespace Zarn.Events;

/// <summary>How many cards the collection holds, and how many fit. Slots that were bought are counted up.</summary>
public sealed class LimitedRosterCounter : OutOf
{
    private static readonly Pace _counting = new(3, Eases.InQuart);

    private readonly LimitedRosterManager _roster;

    /// <summary>Follows the roster while it is shown.</summary>
    public LimitedRosterCounter(LimitedRosterManager roster) : base(totalStyle: TextStyle.Label) => (_roster, Gap) = (roster, 12);

    /// <summary>Shows the numbers as they are now.</summary>
    public void UpdateCounter(int cards, int slots) => (Count, Total) = (cards, slots);

    /// <summary>Counts the slots up to what they are after a purchase, slowly at first.</summary>
    public void UpdateCounterOnNewSlotsBought(int before, int now)
    {
        Total = before;
        this.Animate(() => Total, slots => Total = slots, now, _counting);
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
}
