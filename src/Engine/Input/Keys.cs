using SkiaSharp;

namespace Zarn.Engine.Input;

/// <summary>Keys that the game knows by name; everything typed arrives as text.</summary>
public enum Key
{
    /// <summary>One that means nothing to us.</summary>
    Other,
    Escape, Enter, Tab, Backspace, Delete, Insert, Left, Right, Up, Down, Home, End, PageUp, PageDown, Space,
    A, C, V, X, Y, Z, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    /// <summary>The mouse's button for the way back, or a keyboard's. It goes back from what lies on top, whatever is typed there.</summary>
    Back,
}

/// <summary>Keys held while another is pressed.</summary>
[Flags]
public enum KeyModifiers
{
    /// <summary>None.</summary>
    None = 0,
    /// <summary>Either shift key.</summary>
    Shift = 1,
    /// <summary>Either control key, or the command key where that is usual.</summary>
    Control = 2,
    /// <summary>Either alt key.</summary>
    Alt = 4,
}

/// <summary>Can be the one selected component: it gets keys and typed text.</summary>
public interface ISelectable
{
    /// <summary>It became the selected one.</summary>
    void Selected();

    /// <summary>Another one did, or none.</summary>
    void Deselected();

    /// <summary>A key went down; returns whether it was used.</summary>
    bool KeyDown(Key key, KeyModifiers modifiers) => false;

    /// <summary>Text was typed.</summary>
    void TextTyped(string text) { }

    /// <summary>Text that an input method is still composing, with the caret's place in it; empty when it is done.</summary>
    void TextComposing(string text, int caret) { }

    /// <summary>Whether typed text is wanted, so that the window turns on the input method.</summary>
    bool WantsText => false;

    /// <summary>Whether it stays selected when the player presses elsewhere, as the field of a chat does.</summary>
    bool KeepsFocus => false;

    /// <summary>Whether the keyboard comes here on its way through a screen.</summary>
    bool TakesFocus => true;

    /// <summary>Shows that the keyboard is here, above everything else and in the element's own units.</summary>
    void DrawFocus(SKCanvas canvas) { }
}
