using Zarn.UI.Fields;

namespace Zarn.Chat.Screens;

/// <summary>The field for new messages. Enter sends, Shift+Enter breaks the line, and the cursor stays in it after each message.</summary>
internal sealed class ChatInputField : TextField
{
    private const int LongestMessage = 500, MostLines = 6;

    private readonly IScreenKeyboard? _keyboard;
    private bool _isKeyboardUp;

    /// <param name="keyboard">The on-screen keyboard, if the machine has one.</param>
    public ChatInputField(IScreenKeyboard? keyboard) : base(Texts.Chat_Message)
    {
        (HasLines, EnterSubmits, KeepsFocus) = (true, true, true);
        (MaxLength, MaxVisibleLines) = (LongestMessage, MostLines);
        _keyboard = keyboard;
        if (keyboard is null)
            return;
        keyboard.Opened += () => _isKeyboardUp = true;
        keyboard.Confirmed += Confirm;
        keyboard.HeightChanged += share => Guard.Raise(Covered, share);
        keyboard.Closed += () =>
        {
            _isKeyboardUp = false;
            Guard.Raise(Covered, 0);
        };
    }

    /// <summary>Raised with the share of the screen's height that a keyboard covers.</summary>
    public event Action<float>? Covered;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Stage.Current.Input.Pressing += MakeRoom;
    }

    protected override void OnDisabled()
    {
        Stage.Current.Input.Pressing -= MakeRoom;
        CloseKeyboard();
        base.OnDisabled();
    }

    protected override void OnFocusChanged()
    {
        base.OnFocusChanged();
        if (Focused && !_isKeyboardUp)
            _keyboard?.Open();
        else if (!Focused)
            CloseKeyboard();
    }

    /// <summary>Closes the on-screen keyboard when the player presses something else, which it might cover.</summary>
    private void MakeRoom(Element pressed)
    {
        if (!Parent!.Holds(pressed))
            CloseKeyboard();
        else if (pressed == this && Focused && !_isKeyboardUp)
            _keyboard?.Open();
    }

    private void Confirm()
    {
        KeyDown(Engine.Input.Key.Enter, Engine.Input.KeyModifiers.None);
        CloseKeyboard();
    }

    private void CloseKeyboard()
    {
        if (_isKeyboardUp)
            _keyboard!.Close();
    }
}
