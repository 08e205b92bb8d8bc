using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>
/// Lets the player swipe over an element: sideways unless told otherwise. What scrolls that way on it scrolls instead, and what
/// follows the hand is <see cref="Draggable"/>.
/// </summary>
public sealed class SwipeGroup : Behaviour, IPointerDrag
{
    private event Action<int>? Swiped;

    /// <summary>To be given its listeners later.</summary>
    public SwipeGroup() { }

    /// <summary>Tells 1 when the finger went left or up, to what comes next, and -1 for the way back.</summary>
    public SwipeGroup(Action<int> swiped) => Swiped += swiped;

    /// <summary>Whether swipes to the sides count.</summary>
    public bool Sideways { get; set; } = true;

    /// <summary>Whether swipes up and down count.</summary>
    public bool UpAndDown { get; set; }

    public bool TakesDrag(Vector2 direction) => IsSideways(direction) ? Sideways : UpAndDown;

    public void BeginDrag(PointerEvent pointer) { }

    public void Drag(PointerEvent pointer) { }

    public void EndDrag(PointerEvent pointer)
    {
        Vector2 way = pointer.PressPosition - pointer.Position, share = way / new Vector2(ScreenColumn.WidthAround(Owner), Stage.Current.Canvas.Y);
        (float covered, float speed) = IsSideways(way) ? (share.X, -pointer.Velocity.X) : (share.Y, -pointer.Velocity.Y);
        bool isEnough = Math.Abs(covered) >= Draggable.EnoughOfTheWay || speed * Math.Sign(covered) > Draggable.EnoughSpeed;
        if (TakesDrag(way) && isEnough)
            Guard.Raise(Swiped, Math.Sign(covered));
    }

    private static bool IsSideways(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);
}
