using Zarn.Engine.Input;

namespace Zarn.UI.Behaviours;

/// <summary>Runs an action when the player holds the pointer on an element, for instance to show a card's back. The press is then no click.</summary>
public sealed class LongPress(Action held) : Behaviour, IPointerHold
{
    public void PointerHeld(PointerEvent pointer)
    {
        if (Owner.InteractableInTree)
            held();
    }
}
