using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>
/// Detects swipes over an element, by default horizontal ones. Elements on it that can scroll in that direction get the movement
/// instead. For elements that follow the pointer there is <see cref="Draggable"/>.
/// </summary>
public sealed class SwipeGroup : Behaviour, IPointerDrag
{
    private event Action<int>? Swiped;

    /// <summary>Listeners can be added later.</summary>
    public SwipeGroup() { }

    /// <summary>The listener gets 1 for a swipe to the left or down, and -1 for one to the right or up.</summary>
    public SwipeGroup(Action<int> swiped) => Swiped += swiped;

    /// <summary>Whether horizontal swipes are detected.</summary>
    public bool Sideways { get; set; } = true;

    /// <summary>Whether vertical swipes are detected.</summary>
    public bool UpAndDown { get; set; }

    public void RegisterToSwipe(Action<int> action) => Swiped += action;

    public void UnregisterFromSwipe(Action<int> action) => Swiped -= action;

    public void UnregisterFromAllListeners() => Swiped = null;

    public bool TakesDrag(Vector2 direction) => IsSideways(direction) ? Sideways : UpAndDown;

    public void BeginDrag(PointerEvent pointer) { }

    public void Drag(PointerEvent pointer) { }

    public void EndDrag(PointerEvent pointer)
    {
        Vector2 way = pointer.PressPosition - pointer.Position, share = way / new Vector2(ScreenColumn.WidthAround(Owner), Stage.Current.Canvas.Y);
        (float covered, float speed) = IsSideways(way) ? (share.X, -pointer.Velocity.X) : (-share.Y, pointer.Velocity.Y);
        bool isEnough = Math.Abs(covered) >= Draggable.EnoughOfTheWay || speed * Math.Sign(covered) > Draggable.EnoughSpeed;
        if (TakesDrag(way) && isEnough)
            Guard.Raise(Swiped, Math.Sign(covered));
    }

    private static bool IsSideways(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y);
}
