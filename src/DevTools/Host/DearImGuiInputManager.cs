using System.Collections.Frozen;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using ImGuiNET;
using Zarn.Engine.Input;

namespace Zarn.DevTools.Host;

/// <summary>Passes input on to the GUI, and returns whether the GUI uses it. The answer is based on the last frame.</summary>
internal sealed unsafe class DearImGuiInputManager
{
    private static readonly FrozenDictionary<Key, ImGuiKey> _keys = new Dictionary<Key, ImGuiKey>
    {
        [Key.Tab] = ImGuiKey.Tab,
        [Key.Left] = ImGuiKey.LeftArrow,
        [Key.Right] = ImGuiKey.RightArrow,
        [Key.Up] = ImGuiKey.UpArrow,
        [Key.Down] = ImGuiKey.DownArrow,
        [Key.PageUp] = ImGuiKey.PageUp,
        [Key.PageDown] = ImGuiKey.PageDown,
        [Key.Home] = ImGuiKey.Home,
        [Key.End] = ImGuiKey.End,
        [Key.Delete] = ImGuiKey.Delete,
        [Key.Backspace] = ImGuiKey.Backspace,
        [Key.Enter] = ImGuiKey.Enter,
        [Key.Escape] = ImGuiKey.Escape,
        [Key.A] = ImGuiKey.A,
        [Key.C] = ImGuiKey.C,
        [Key.V] = ImGuiKey.V,
        [Key.X] = ImGuiKey.X,
        [Key.Y] = ImGuiKey.Y,
        [Key.Z] = ImGuiKey.Z,
    }.ToFrozenDictionary();

    // The text that was last pasted. The library reads it until the next one.
    private static byte* _pasted;

    private readonly ImGuiIOPtr _io = ImGui.GetIO();
    private readonly bool[] _taken = new bool[Enum.GetValues<PointerButton>().Length];

    public DearImGuiInputManager()
    {
        // Without this, the library saves the places of its windows to a file in the working folder.
        _io.NativePtr->IniFilename = null;
        _io.NativePtr->GetClipboardTextFn = (nint)(delegate* unmanaged[Cdecl]<void*, byte*>)&Paste;
        _io.NativePtr->SetClipboardTextFn = (nint)(delegate* unmanaged[Cdecl]<void*, byte*, void>)&Copy;
    }

    public bool WantsText => _io.WantTextInput;

    /// <summary>Called when the GUI is hidden. Buttons that are still held then belong to the game.</summary>
    public void Forget()
    {
        Array.Clear(_taken);
        foreach (PointerButton button in Enum.GetValues<PointerButton>())
            _io.AddMouseButtonEvent(NumberOf(button), false);
    }

    public bool PointerMoved(Vector2 position)
    {
        _io.AddMousePosEvent(position.X, position.Y);
        return _io.WantCaptureMouse;
    }

    /// <summary>The side that has taken a press gets its release too.</summary>
    public bool ButtonChanged(PointerButton button, bool isDown, Vector2 position)
    {
        _io.AddMousePosEvent(position.X, position.Y);
        _io.AddMouseButtonEvent(NumberOf(button), isDown);
        if (isDown)
            _taken[(int)button] = _io.WantCaptureMouse;
        return _taken[(int)button];
    }

    public bool WheelTurned(Vector2 wheel)
    {
        _io.AddMouseWheelEvent(wheel.X, wheel.Y);
        return _io.WantCaptureMouse;
    }

    public bool KeyDown(Key key, KeyModifiers modifiers)
    {
        // By itself, the library closes popups with Escape only when it is controlled by keys alone.
        if (key == Key.Escape && !WantsText && ImGui.IsPopupOpen("", ImGuiPopupFlags.AnyPopup))
        {
            ImGui.SetWindowFocus(null);
            return true;
        }
        if (_keys.TryGetValue(key, out ImGuiKey known))
        {
            Hold(modifiers, true);
            _io.AddKeyEvent(known, true);
            _io.AddKeyEvent(known, false);
            Hold(modifiers, false);
        }
        return _io.WantCaptureKeyboard || _io.WantTextInput;
    }

    public bool TextTyped(string text)
    {
        _io.AddInputCharactersUTF8(text);
        return _io.WantTextInput;
    }

    private void Hold(KeyModifiers modifiers, bool isDown)
    {
        if (modifiers.HasFlag(KeyModifiers.Control))
            _io.AddKeyEvent(ImGuiKey.ImGuiMod_Ctrl, isDown);
        if (modifiers.HasFlag(KeyModifiers.Shift))
            _io.AddKeyEvent(ImGuiKey.ImGuiMod_Shift, isDown);
        if (modifiers.HasFlag(KeyModifiers.Alt))
            _io.AddKeyEvent(ImGuiKey.ImGuiMod_Alt, isDown);
    }

    private static int NumberOf(PointerButton button) => button switch
    {
        PointerButton.Right => 1,
        PointerButton.Middle => 2,
        _ => 0,
    };

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static byte* Paste(void* _)
    {
        byte[] text = Encoding.UTF8.GetBytes(Stage.Current.Window.Clipboard);
        _pasted = (byte*)NativeMemory.Realloc(_pasted, (nuint)text.Length + 1);
        text.CopyTo(new Span<byte>(_pasted, text.Length));
        _pasted[text.Length] = 0;
        return _pasted;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Copy(void* _, byte* text) => Stage.Current.Window.Clipboard = Marshal.PtrToStringUTF8((nint)text) ?? "";
}
