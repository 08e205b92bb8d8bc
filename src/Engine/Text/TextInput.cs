using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.Engine.Text;

/// <summary>
/// A text that the player types. It draws the text, the caret and the selection; the ground and the outline belong to the
/// class derived from it, which learns from <see cref="OnFocusChanged"/> what to show.
/// </summary>
public partial class TextInput : Element, ISelectable, IPointerDown, IPointerDrag, IPointerTarget
{
    private static readonly TimeSpan _doubleClickTime = TimeSpan.FromSeconds(0.4);

    private readonly EditableText _edited = new();
    private TimeSpan? _pressedAt;
    private int _pressedIndex;
    private string _composing = "";
    private int _composingCaret;

    /// <summary>An empty field.</summary>
    public TextInput(TextStyle style) => Style = style;

    /// <summary>What was typed. Setting it raises <see cref="Changed"/> as typing does.</summary>
    public string Text
    {
        get => _edited.Text;
        set
        {
            if (_edited.Text == value)
                return;
            SetTextSilently(value);
            Guard.Raise(Changed, value);
        }
    }

    /// <summary>Longest text that can be typed or pasted; 0 for any.</summary>
    public int MaxLength { get => _edited.MaxLength; init => _edited.MaxLength = value; }

    /// <summary>Whether the text may have several lines.</summary>
    public bool HasLines { get => _edited.HasLines; init => _edited.HasLines = value; }

    /// <summary>Whether Enter submits, and Shift+Enter begins a new line where there may be several.</summary>
    public bool EnterSubmits { get => field || !HasLines; init; }

    /// <summary>Whether the player goes on typing here after pressing elsewhere or sending the text, as in a chat.</summary>
    public bool KeepsFocus { get; init; }

    /// <summary>Shows dots instead of the text and never gives it to the clipboard.</summary>
    public bool IsPassword
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Forget();
        }
    }

    /// <summary>Whether typed text comes here.</summary>
    public bool Focused { get; private set; }

    public bool WantsText => InteractableInTree;

    public bool TakesFocus => WantsText;

    public Cursor Cursor => WantsText ? Cursor.Bar : Cursor.Arrow;

    /// <summary>Raised with the text whenever it changes, whoever changed it.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised with the text when the player presses Enter.</summary>
    public event Action<string>? Submitted;

    /// <summary>Sets the text without telling anybody.</summary>
    public void SetTextSilently(string text)
    {
        _edited.Set(text);
        Forget();
    }

    /// <summary>Lets the player type here.</summary>
    public void Focus()
    {
        if (WantsText)
            Stage.Current.Input.Focus.GoOnTyping(this);
    }

    /// <summary>Takes the typed text away from here.</summary>
    public void LeaveFocus()
    {
        if (Focused)
            Stage.Current.Input.Selected = null;
    }

    /// <summary>Selects the whole text, so that typing replaces it.</summary>
    public void SelectAll()
    {
        _edited.Select(0, Text.Length);
        ShowCaret();
    }

    public void Selected() => ChangeFocus(WantsText);

    public void Deselected() => ChangeFocus(false);

    public void TextTyped(string text)
    {
        if (!Focused || !WantsText)
            return;
        _composing = "";
        Apply(_edited.Insert(text));
    }

    public void TextComposing(string text, int caret)
    {
        if (!Focused || !WantsText)
            return;
        (_composing, _composingCaret) = (text, Math.Clamp(caret, 0, text.Length));
        Forget();
    }

    public bool KeyDown(Key key, KeyModifiers modifiers)
    {
        if (!Focused || !WantsText)
            return false;
        bool control = modifiers.HasFlag(KeyModifiers.Control), shift = modifiers.HasFlag(KeyModifiers.Shift);
        switch (key)
        {
            // While an input method composes, the keys are its own.
            case Key.Back or Key.Tab or Key.PageUp or Key.PageDown: return false;
            case not (>= Key.F1 and <= Key.F12) when _composing.Length > 0: return true;
            // Who has typed nothing means the screen that the field is on.
            case Key.Escape when Text.Length == 0: return false;
            case Key.Escape: LeaveFocus(); return true;
            case Key.Enter when EnterSubmits && !(shift && HasLines): Submit(); return true;
            case Key.Enter: Apply(_edited.Insert("\n")); return true;
            case Key.Backspace: Apply(_edited.DeleteTo(control ? _edited.PreviousWord(_edited.Caret) : _edited.PreviousCharacter(_edited.Caret))); return true;
            case Key.Delete: Apply(_edited.DeleteTo(control ? _edited.NextWord(_edited.Caret) : _edited.NextCharacter(_edited.Caret))); return true;
            case Key.Left or Key.Right or Key.Up or Key.Down or Key.Home or Key.End: MoveCaret(key, control, shift); return true;
            case Key.A when control: SelectAll(); return true;
            case Key.C when control: Copy(); return true;
            case Key.X when control: if (Copy()) Apply(_edited.Insert("")); return true;
            case Key.V when control: Apply(_edited.Insert(Stage.Current.Window.Clipboard)); return true;
            // What types a character must not also be a shortcut of the game.
            default: return !control && key is not (>= Key.F1 and <= Key.F12);
        }
    }

    public void PointerDown(PointerEvent pointer)
    {
        if (!Focused)
            return;
        int index = IndexAt(pointer.Position);
        bool twice = Time.Real - _pressedAt < _doubleClickTime && index == _pressedIndex;
        (_pressedAt, _pressedIndex) = (Time.Real, index);
        if (twice)
            _edited.Select(_edited.WordStart(index), _edited.WordEnd(index));
        else
            _edited.MoveTo(index);
        ShowCaret();
    }

    /// <summary>Selects along the lines; other drags belong to the list around the field.</summary>
    public bool TakesDrag(Vector2 direction) => Focused && (HasLines || Math.Abs(direction.X) > Math.Abs(direction.Y));

    public void BeginDrag(PointerEvent pointer) => _edited.MoveTo(_pressedIndex);

    public void Drag(PointerEvent pointer)
    {
        _edited.MoveTo(IndexAt(pointer.Position), select: true);
        ShowCaret();
    }

    public void EndDrag(PointerEvent pointer) { }

    /// <summary>Called when the field got or lost the focus.</summary>
    protected virtual void OnFocusChanged() { }

    /// <summary>Where nothing can be typed nothing may look like it. Whoever was typing goes on when it can be again.</summary>
    protected override void OnInteractableChanged() => ChangeFocus(WantsText && ActiveInTree && Stage.Current.Input.Selected == this);

    private void ChangeFocus(bool focused)
    {
        if (Focused == focused)
            return;
        Focused = focused;
        _composing = "";
        _edited.MoveTo(_edited.Caret);
        Forget();
        ShowCaret();
        OnFocusChanged();
    }

    private void Submit()
    {
        // Whoever hears of it may want the player to go on here, or in the next field.
        if (!KeepsFocus)
            LeaveFocus();
        Guard.Raise(Submitted, Text);
    }

    private bool Copy()
    {
        if (IsPassword || !_edited.HasSelection)
            return false;
        Stage.Current.Window.Clipboard = _edited.Selection;
        return true;
    }

    private void MoveCaret(Key key, bool control, bool shift)
    {
        // Without Shift, an arrow ends a selection at the side to which it points.
        if (_edited.HasSelection && !shift && key is Key.Left or Key.Right && !control)
        {
            _edited.MoveTo(key == Key.Left ? _edited.SelectionStart : _edited.SelectionEnd);
            ShowCaret();
            return;
        }

        int caret = _edited.Caret;
        _edited.MoveTo(key switch
        {
            Key.Left => control ? _edited.PreviousWord(caret) : _edited.PreviousCharacter(caret),
            Key.Right => control ? _edited.NextWord(caret) : _edited.NextCharacter(caret),
            Key.Home => control ? 0 : StartOfLine(caret),
            Key.End => control ? Text.Length : EndOfLine(caret),
            Key.Up => IndexInLine(caret, -1),
            _ => IndexInLine(caret, 1),
        }, shift);
        ShowCaret();
    }

    private void Apply(bool changed)
    {
        Forget();
        ShowCaret();
        if (changed)
            Guard.Raise(Changed, Text);
    }
}
