using Zarn.Engine.Motion;

namespace Zarn.Events;

/// <summary>Shows how many cards the collection holds, and how many fit into it. When slots are bought, the number counts up.</summary>
public sealed class LimitedRosterCounter : OutOf
{
    private static readonly Pace _counting = new(3, Eases.InQuart);

    private Tween? _motion;
    private int _slots;

    /// <summary>Follows the roster while the counter is on the screen.</summary>
    public LimitedRosterCounter(LimitedRosterManager roster) : base(totalStyle: TextStyle.Label)
    {
        Gap = 12;
        Follow(roster.Roster, held => UpdateCounter(held.Cards, held.Slots));
    }

    /// <summary>Counts the slots up from an earlier number, even if the counter has shown the present one already.</summary>
    public void CountFrom(int previousSlots, int slots)
    {
        _motion?.Kill();
        Total = _slots = previousSlots;
        UpdateCounter(Count, slots);
    }

    /// <summary>Shows these numbers. A higher number of slots counts up, slowly at first.</summary>
    public void UpdateCounter(int cards, int slots)
    {
        Count = cards;
        if (slots == _slots)
            return;
        _motion?.Kill();
        if (_slots > 0 && slots > _slots && ActiveInTree)
            _motion = this.Animate(() => Total, shown => Total = shown, slots, _counting);
        else
            Total = slots;
        _slots = slots;
    }
}
