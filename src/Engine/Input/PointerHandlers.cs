using System.Numerics;

namespace Zarn.Engine.Input;

/// <summary>Where the pointer is and where it was pressed, in canvas units. The same object is used for every event.</summary>
public sealed class PointerEvent
{
    /// <summary>Where the pointer is.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Where it was pressed.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far it moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>How fast it moves while it is down, in units a second over the last moments.</summary>
    public Vector2 Velocity { get; internal set; }

    /// <summary>The uppermost element under the pointer when it was pressed.</summary>
    public Element? Pressed { get; internal set; }

    /// <summary>Whether the button was held long enough to count as a long press.</summary>
    public bool Held { get; internal set; }

    /// <summary>Turns of the wheel, up and left positive.</summary>
    public Vector2 Wheel { get; internal set; }

    /// <summary>Whether a touchpad turned it, which knows less than a notch and is followed as it moves.</summary>
    public bool WheelIsSmooth { get; internal set; }
}

/// <summary>What takes pointer events. The pointer stops by itself at elements that do.</summary>
public interface IPointerHandler;

/// <summary>Told when the pointer goes down on the element or what lies on it.</summary>
public interface IPointerDown : IPointerHandler
{
    /// <summary>The pointer went down.</summary>
    void PointerDown(PointerEvent pointer);
}

/// <summary>Told when the pointer that went down here goes up, wherever that is.</summary>
public interface IPointerUp : IPointerHandler
{
    /// <summary>The pointer went up, or its press became a drag of something else.</summary>
    void PointerUp(PointerEvent pointer);
}

/// <summary>Told when the pointer went down and up here without becoming a drag.</summary>
public interface IPointerClick : IPointerHandler
{
    /// <summary>A click.</summary>
    void PointerClick(PointerEvent pointer);
}

/// <summary>Told when the pointer has rested half a second on the element. Release and click still follow, in one frame.</summary>
public interface IPointerHold : IPointerHandler
{
    /// <summary>A long press began.</summary>
    void PointerHeld(PointerEvent pointer);
}

/// <summary>What the pointer looks like.</summary>
public enum Cursor
{
    /// <summary>Over everything else.</summary>
    Arrow,
    /// <summary>Over what can be pressed.</summary>
    Hand,
    /// <summary>Over what can be typed in.</summary>
    Bar,
}

/// <summary>Something that a press can be meant for. The nearest one under the pointer, and nobody else, is told so.</summary>
public interface IPointerTarget : IPointerHandler
{
    /// <summary>What the pointer looks like over it.</summary>
    Cursor Cursor { get; }

    /// <summary>The pointer has come to it, or left.</summary>
    void PointedAt(bool isPointedAt) { }
}

/// <summary>Told when the pointer comes and goes, whatever lies on the element.</summary>
public interface IPointerHover : IPointerHandler
{
    /// <summary>The pointer came over the element or something on it.</summary>
    void PointerEnter(PointerEvent pointer);

    /// <summary>The pointer left.</summary>
    void PointerExit(PointerEvent pointer);
}

/// <summary>Can be dragged. The nearest one up the tree that can go in the direction gets the whole drag.</summary>
public interface IPointerDrag : IPointerHandler
{
    /// <summary>Whether it can go in this direction; asked afresh for each drag.</summary>
    bool TakesDrag(Vector2 direction) => true;

    /// <summary>Whether it would give way a little although it can't go, as a list does at its end. Asked when nobody can.</summary>
    bool YieldsToDrag(Vector2 direction) => false;

    /// <summary>The pointer has left the spot where it was pressed.</summary>
    void BeginDrag(PointerEvent pointer);

    /// <summary>It moves on.</summary>
    void Drag(PointerEvent pointer);

    /// <summary>It was released, or the element was hidden.</summary>
    void EndDrag(PointerEvent pointer);
}

/// <summary>Takes turns of the wheel.</summary>
public interface IPointerWheel : IPointerHandler
{
    /// <summary>Returns false when it can't move that way, so that what lies around it may.</summary>
    bool TurnWheel(PointerEvent pointer);
}
