using System.Numerics;

namespace Zarn.Engine.Input;

/// <summary>The state of the pointer, in canvas units. All events share one object.</summary>
public sealed class PointerEvent
{
    /// <summary>Where the pointer is.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Where it was pressed.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far it moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>The speed over the last moments while the pointer is down, in units a second.</summary>
    public Vector2 Velocity { get; internal set; }

    /// <summary>Whether Shift was held when it was pressed.</summary>
    public bool WithShift { get; internal set; }

    /// <summary>Whether the button was held long enough to count as a long press.</summary>
    public bool Held { get; internal set; }

    /// <summary>Turns of the wheel, up and left positive.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>Whether it comes from a touchpad, which reports parts of a turn. Then the content follows it directly.</summary>
    public bool WheelIsSmooth { get; internal set; }
}

/// <summary>Marks components that take pointer events. Their elements catch the pointer by themselves.</summary>
public interface IPointerHandler;

/// <summary>Told when the pointer goes down on the element or something on it.</summary>
public interface IPointerDown : IPointerHandler
{
    /// <summary>The pointer went down.</summary>
    void PointerDown(PointerEvent pointer);
}

/// <summary>Told when a press that began here ends, wherever the pointer is then.</summary>
public interface IPointerUp : IPointerHandler
{
    /// <summary>The pointer went up, or the press became a drag of another element.</summary>
    void PointerUp(PointerEvent pointer);
}

/// <summary>Told when the pointer goes down and up here without a drag.</summary>
public interface IPointerClick : IPointerHandler
{
    /// <summary>A click.</summary>
    void PointerClick(PointerEvent pointer);
}

/// <summary>Told when the pointer has been held down for half a second without moving. Release and click still follow.</summary>
public interface IPointerHold : IPointerHandler
{
    /// <summary>A long press began.</summary>
    void PointerHeld(PointerEvent pointer);
}

/// <summary>The shapes of the pointer.</summary>
public enum Cursor
{
    /// <summary>The normal one.</summary>
    Arrow,
    /// <summary>Over something that can be pressed.</summary>
    Hand,
    /// <summary>Over something that can be typed in.</summary>
    Bar,
}

/// <summary>Something that can be pressed. Only the nearest one under the pointer is told that the pointer is there.</summary>
public interface IPointerTarget : IPointerHandler
{
    /// <summary>The shape of the pointer over it.</summary>
    Cursor Cursor { get; }

    /// <summary>The pointer has come to it, or left.</summary>
    void PointedAt(bool isPointedAt) { }
}

/// <summary>Told when the pointer enters and leaves the element, including everything on it.</summary>
public interface IPointerHover : IPointerHandler
{
    /// <summary>The pointer came over the element or something on it.</summary>
    void PointerEnter(PointerEvent pointer);

    /// <summary>The pointer left.</summary>
    void PointerExit(PointerEvent pointer);
}

/// <summary>
/// Something that can be dragged. The nearest one, upwards in the tree, that can move in the drag's direction gets the whole drag.
/// </summary>
public interface IPointerDrag : IPointerHandler
{
    /// <summary>Whether it can move in this direction. Asked for each drag.</summary>
    bool TakesDrag(Vector2 direction) => true;

    /// <summary>
    /// Whether it would move a little although it can't go further, as a list does at its end. Asked when nothing can take the drag.
    /// </summary>
    bool YieldsToDrag(Vector2 direction) => false;

    /// <summary>The pointer has left the spot where it was pressed.</summary>
    void BeginDrag(PointerEvent pointer);

    /// <summary>The pointer has moved on.</summary>
    void Drag(PointerEvent pointer);

    /// <summary>The drag has ended, because the pointer went up or the element was hidden.</summary>
    void EndDrag(PointerEvent pointer);
}

/// <summary>Reacts to the wheel.</summary>
public interface IPointerWheel : IPointerHandler
{
    /// <summary>Whether the wheel, turned up or down, belongs to it even at its ends. Rows inside that lie sideways then need Shift.</summary>
    bool GoesUpAndDown => false;

    /// <summary>Returns false when it can't move that way. Then the elements around it are asked.</summary>
    bool TurnWheel(PointerEvent pointer);
}
