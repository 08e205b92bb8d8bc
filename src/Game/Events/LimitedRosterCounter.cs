using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.UI;

namespace Zarn.Events;

/// <summary>How many cards the collection holds, and how many fit. Slots that were bought are counted up.</summary>
public sealed class LimitedRosterCounter : OutOf
{
    private static readonly Pace _counting = new(3, Eases.InQuart);

    /// <summary>Follows the roster while it is shown.</summary>
    public LimitedRosterCounter(LimitedRosterManager roster) : base(totalStyle: TextStyle.Label)
    {
        Gap = 12;
        Follow(roster.Roster, held => UpdateCounter(held.Cards, held.Slots));
    }

    /// <summary>Shows the numbers as they are now.</summary>
    public void UpdateCounter(int cards, int slots) => (Count, Total) = (cards, slots);

    /// <summary>Counts the slots up to what they are after a purchase, slowly at first.</summary>
    public void UpdateCounterOnNewSlotsBought(int before, int now)
    {
        Total = before;
        this.Animate(() => Total, slots => Total = slots, now, _counting);
    }
}
