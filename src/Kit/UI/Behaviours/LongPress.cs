using Zarn.Engine.Input;

namespace Zarn.UI.Behaviours;

/// <summary>Lets an element do something when the pointer rests on it, such as showing a card's back. It is no click then.</summary>
public sealed class LongPress(Action held) : Behaviour, IPointerHold
{
    public void PointerHeld(PointerEvent pointer)
    {
        if (Owner.InteractableInTree)
            held();
    }
}
