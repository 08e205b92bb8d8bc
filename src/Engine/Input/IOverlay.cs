using System.Numerics;
using SkiaSharp;

namespace Zarn.Engine.Input;

/// <summary>
/// Lies over the whole window, such as a menu for developers. It is drawn last and gets all input first, both in pixels. Input for
/// which it returns true doesn't reach the stage.
/// </summary>
public interface IOverlay
{
    /// <summary>Whether it wants typed text. Call <see cref="InputState.SettleText"/> when this changes.</summary>
    bool WantsText { get; }

    /// <summary>Draws it.</summary>
    void Draw(SKCanvas canvas);

    /// <summary>The pointer moved.</summary>
    bool PointerMoved(Vector2 position);

    /// <summary>A button of the mouse went down or up.</summary>
    bool ButtonChanged(PointerButton button, bool isDown, Vector2 position);

    /// <summary>The wheel was turned, up and left positive.</summary>
    bool WheelTurned(Vector2 wheel);

    /// <summary>A key went down, or is repeated because it is held.</summary>
    bool KeyDown(Key key, KeyModifiers modifiers, bool held);

    /// <summary>Text was typed.</summary>
    bool TextTyped(string text);
}

/// <summary>The buttons of a mouse. The stage uses only the left one.</summary>
public enum PointerButton
{
    /// <summary>The left button or a finger.</summary>
    Left,
    /// <summary>The middle button, usually the wheel.</summary>
    Middle,
    /// <summary>The right button.</summary>
    Right,
}
