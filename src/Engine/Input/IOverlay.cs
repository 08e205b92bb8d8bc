using System.Numerics;
using SkiaSharp;

namespace Zarn.Engine.Input;

/// <summary>
/// Lies over the whole window, such as a menu for developers. It is drawn last and hears first of all that the player does, both in
/// pixels. What it takes for itself, by returning true, the stage never hears of.
/// </summary>
public interface IOverlay
{
    /// <summary>Whether something is typed into it. Whoever changes this calls <see cref="InputState.SettleText"/>.</summary>
    bool WantsText { get; }

    /// <summary>Draws it as it is now.</summary>
    void Draw(SKCanvas canvas);

    /// <summary>The pointer moved.</summary>
    bool PointerMoved(Vector2 position);

    /// <summary>A button of the mouse went down or up.</summary>
    bool ButtonChanged(PointerButton button, bool isDown, Vector2 position);

    /// <summary>The wheel was turned, up and left positive.</summary>
    bool WheelTurned(Vector2 wheel);

    /// <summary>A key went down, or comes again because it is held.</summary>
    bool KeyDown(Key key, KeyModifiers modifiers, bool held);

    /// <summary>Text was typed.</summary>
    bool TextTyped(string text);
}

/// <summary>The buttons of a mouse. A stage is played with the left one alone.</summary>
public enum PointerButton
{
    /// <summary>Also a finger.</summary>
    Left,
    /// <summary>Mostly the wheel.</summary>
    Middle,
    /// <summary>The other one.</summary>
    Right,
}
