using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.Engine.Text;

/// <summary>
/// A field for typing. It draws the text, the caret and the selection. Derived classes draw background and outline, and learn from
/// <see cref="OnFocusChanged"/> when to change them.
/// </summary>
public partial class TextInput : Element, ISelectable, IPointerDown, IPointerDrag, IPointerTarget
{
    private readonly EditableText _edited = new();
    private TimeSpan? _pressedAt;
    private int _pressedIndex;
    private string _composing = "";
    private int _composingCaret;

    /// <summary>An empty field.</summary>
    public TextInput(TextStyle style) => Style = style;

    /// <summary>The typed text. Setting it raises <see cref="Changed"/>, as typing does.</summary>
    public string Text
    {
        get => _edited.Text;
        set
        {
            bool changes = value != _edited.Text;
            SetTextSilently(value);
            if (changes)
                Guard.Raise(Changed, value);
        }
    }

    /// <summary>The longest text that can be typed or pasted; 0 for no limit.</summary>
    public int MaxLength { get => _edited.MaxLength; init => _edited.MaxLength = value; }

    /// <summary>Whether the text may have several lines.</summary>
    public bool HasLines { get => _edited.HasLines; init => _edited.HasLines = value; }

    /// <summary>Whether Enter submits the text. Shift+Enter then starts a new line, if the field may have several.</summary>
    public bool EnterSubmits { get => field || !HasLines; init; }

    /// <summary>Whether the field keeps the focus when the player presses elsewhere or submits the text, as in a chat.</summary>
    public bool KeepsFocus { get; init; }

    /// <summary>
    /// Whether dots are shown instead of the text, which then can't be copied. What is typed there can't be undone either, even while it is
    /// shown, because somebody else might bring it back.
    /// </summary>
    public virtual bool IsPassword
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _edited.EndHistory();
            Forget();
        }
    }

    /// <summary>Whether the field has the focus.</summary>
    public bool Focused { get; private set; }

    public bool WantsText => InteractableInTree;

    public bool TakesFocus => WantsText;

    public Cursor Cursor => WantsText ? Cursor.Bar : Cursor.Arrow;

    /// <summary>Raised with the text whenever it changes, also from code.</summary>
    public event Action<string>? Changed;

    /// <summary>Raised with the text when the player presses Enter.</summary>
    public event Action<string>? Submitted;

    /// <summary>Sets the text without raising <see cref="Changed"/>.</summary>
    public void SetTextSilently(string text)
    {
        _edited.Set(text);
        Forget();
    }

    /// <summary>Gives the field the focus.</summary>
    public void Focus()
    {
        if (WantsText)
            Stage.Current.Input.Focus.GoOnTyping(this);
    }

    /// <summary>Takes the focus from the field.</summary>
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
        // Some systems report AltGr, which types letters, as Control and Alt.
        bool control = modifiers.HasFlag(KeyModifiers.Control) && !modifiers.HasFlag(KeyModifiers.Alt), shift = modifiers.HasFlag(KeyModifiers.Shift);
        switch (key)
        {
            // These keys always belong to the screen. All others belong to an input method while it is composing.
            case Key.Back or Key.Tab or Key.PageUp or Key.PageDown: return false;
            case not (>= Key.F1 and <= Key.F12) when _composing.Length > 0: return true;
            // In an empty field, Escape is meant for the screen, to close it.
            case Key.Escape when Text.Length == 0: return false;
            case Key.Escape: LeaveFocus(); return true;
            case Key.Enter when EnterSubmits && !(shift && HasLines): Submit(); return true;
            case Key.Enter: Apply(_edited.Insert("\n")); return true;
            case Key.C or Key.Insert when control: Copy(); return true;
            case Key.X when control:
            case Key.Delete when shift: if (Copy()) Apply(_edited.Insert("")); return true;
            case Key.V when control:
            case Key.Insert when shift: if (Stage.Current.Window.Clipboard is { Length: > 0 } copied) Apply(_edited.Insert(copied)); return true;
            case Key.Z when control && !shift: Apply(_edited.Undo()); return true;
            case Key.Z or Key.Y when control: Apply(_edited.Redo()); return true;
            case Key.Backspace: Apply(_edited.DeleteTo(control ? _edited.PreviousWord(_edited.Caret) : _edited.PreviousCharacter(_edited.Caret))); return true;
            case Key.Delete: Apply(_edited.DeleteTo(control ? _edited.NextWord(_edited.Caret) : _edited.NextCharacter(_edited.Caret))); return true;
            case Key.Left or Key.Right or Key.Up or Key.Down or Key.Home or Key.End: MoveCaret(key, control, shift); return true;
            case Key.A when control: SelectAll(); return true;
            // A key that types a character must not also be a shortcut.
            default: return !control && key is not (>= Key.F1 and <= Key.F12);
        }
    }

    public void PointerDown(PointerEvent pointer)
    {
        if (!Focused)
            return;
        int index = IndexAt(pointer.Position);
        bool twice = Time.Real - _pressedAt < InputState.DoublePressTime && index == _pressedIndex;
        (_pressedAt, _pressedIndex) = (Time.Real, index);
        if (twice)
            _edited.Select(_edited.WordStart(index), _edited.WordEnd(index));
        else
            _edited.MoveTo(index, select: pointer.WithShift);
        ShowCaret();
    }

    /// <summary>A drag along the line selects text. Others are left to the list around the field.</summary>
    public bool TakesDrag(Vector2 direction) => Focused && (HasLines || Math.Abs(direction.X) > Math.Abs(direction.Y));

    public void BeginDrag(PointerEvent pointer) => _edited.MoveTo(_pressedIndex, select: pointer.WithShift);

    public void Drag(PointerEvent pointer)
    {
        _edited.MoveTo(IndexAt(pointer.Position), select: true);
        ShowCaret();
    }

    public void EndDrag(PointerEvent pointer) { }

    /// <summary>Called when the field has got or lost the focus.</summary>
    protected virtual void OnFocusChanged() { }

    /// <summary>A disabled field must not look as if it had the focus. It gets it back when it is enabled again.</summary>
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
        // Before the listeners are called, because they may give the focus to another field or to this one.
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
        // An arrow without Shift ends the selection, and puts the caret at its end in that direction.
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
