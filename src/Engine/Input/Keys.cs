using SkiaSharp;

namespace Zarn.Engine.Input;

/// <summary>The keys that the game reacts to. Typed letters arrive as text.</summary>
public enum Key
{
    /// <summary>Any other key.</summary>
    Other,
    Escape, Enter, Tab, Backspace, Delete, Insert, Left, Right, Up, Down, Home, End, PageUp, PageDown, Space,
    A, C, V, X, Y, Z, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    /// <summary>The back button of a mouse or a keyboard. It closes what lies on top, even while the player is typing there.</summary>
    Back,
}

/// <summary>Modifier keys that are held while another key is pressed.</summary>
[Flags]
public enum KeyModifiers
{
    /// <summary>None.</summary>
    None = 0,
    /// <summary>Either shift key.</summary>
    Shift = 1,
    /// <summary>Either control key, or the command key on systems that use that one.</summary>
    Control = 2,
    /// <summary>Either alt key.</summary>
    Alt = 4,
}

/// <summary>A component that can have the focus: it gets the keys and the typed text.</summary>
public interface ISelectable
{
    /// <summary>The element of the component.</summary>
    Element Owner { get; }

    /// <summary>It has got the focus.</summary>
    void Selected();

    /// <summary>It has lost the focus.</summary>
    void Deselected();

    /// <summary>A key went down. Returns whether the component has used it.</summary>
    bool KeyDown(Key key, KeyModifiers modifiers) => false;

    /// <summary>Text was typed.</summary>
    void TextTyped(string text) { }

    /// <summary>Text that an input method is still composing, and the caret's place in it; empty when it is finished.</summary>
    void TextComposing(string text, int caret) { }

    /// <summary>Whether it wants typed text. Then the window turns the input method on.</summary>
    bool WantsText => false;

    /// <summary>Whether it keeps the focus when the player presses something else, as the field of a chat does.</summary>
    bool KeepsFocus => false;

    /// <summary>Whether Tab and the arrow keys lead to it.</summary>
    bool TakesFocus => true;

    /// <summary>Draws the sign of the focus, above everything else and in the element's own units.</summary>
    void DrawFocus(SKCanvas canvas) { }
}
