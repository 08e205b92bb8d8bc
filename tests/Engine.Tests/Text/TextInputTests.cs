/*
 * Drives a TextInput on a TestStage the way a player would, and checks its text, focus, events and
 * the window's clipboard. ShowField puts a field on the stage and focuses it, then Type and
 * PressKeys send input to the stage, which passes it to whatever has the focus. Both run a frame
 * after what they send, so a test can read the field straight afterwards. Tests that call the
 * stage's input directly do so for things the helpers don't cover, such as composing, or a press
 * with Shift.
 */
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Text;

namespace Zarn.Engine.Tests.Text;

public sealed class TextInputTests
{
    /// <summary>
    /// The size is fixed here because tests also compute with it: the growth of a chat by one line,
    /// and the caret positions that the pointer aims at.
    /// </summary>
    private static readonly TextStyle _typed = TextStyle.Body with { Size = 34 };

    [Theory]
    [InlineData("Night", "Backspace", "Nigh")]
    [InlineData("Night Shift", "Ctrl+Backspace", "Night ")]
    [InlineData("Night e\u0301te\u0301s", "Ctrl+Backspace", "Night ")]
    [InlineData("Night Shift", "Home Delete", "ight Shift")]
    [InlineData("Night Shift", "Home Ctrl+Delete", "Shift")]
    [InlineData("Tilda 👍🏽", "Backspace", "Tilda ")]
    [InlineData("Night Shift", "Ctrl+A Ctrl+C Right Ctrl+V", "Night ShiftNight Shift")]
    [InlineData("Night Shift", "Ctrl+Shift+Left Ctrl+X Home Ctrl+V", "ShiftNight ")]
    [InlineData("Night Shift", "Ctrl+Shift+Left Shift+Delete Home Shift+Insert", "ShiftNight ")]
    [InlineData("Night", "Ctrl+A Ctrl+Insert Right Shift+Insert", "NightNight")]
    [InlineData("Night Shift", "Shift+Left Shift+Left Left Delete", "Night Shit")]
    [InlineData("Night", "Ctrl+A Backspace", "")]
    [InlineData("Night", "Ctrl+A Ctrl+V", "Night")]
    [InlineData("", "Backspace Delete Left Right Ctrl+C Ctrl+V", "")]
    public void Keys_edit_the_text(string typed, string keys, string expected)
    {
        using TestStage stage = new();
        TextInput field = ShowField(stage);
        Type(stage, typed);
        PressKeys(stage, keys);

        Assert.Equal(expected, field.Text);
    }

    /// <summary>
    /// Each case starts from "one two, six", where one undo takes back "six" and leaves "one two,
    /// ". An edit after an undo drops what could be redone, so Ctrl+Y does nothing after the
    /// Backspace. Four Backspaces in a row are one step, and so is replacing a selection together
    /// with the letters typed after it.
    /// </summary>
    [Theory]
    [InlineData("Ctrl+Z", "one two, ")]
    [InlineData("Ctrl+Z Ctrl+Z Ctrl+Z Ctrl+Z", "")]
    [InlineData("Ctrl+Z Ctrl+Z Ctrl+Y", "one two, ")]
    [InlineData("Ctrl+Z Ctrl+Z Ctrl+Shift+Z Ctrl+Shift+Z Ctrl+Y", "one two, six")]
    [InlineData("Ctrl+Z Backspace Ctrl+Y", "one two,")]
    [InlineData("Backspace Backspace Backspace Backspace Ctrl+Z", "one two, six")]
    [InlineData("Home Shift+End x Ctrl+Z", "one two, six")]
    [InlineData("Ctrl+A x y Ctrl+Z !", "one two, six!")]
    [InlineData("Home x Ctrl+Z", "one two, six")]
    public void Undo_takes_back_word_by_word(string keys, string expected)
    {
        using TestStage stage = new();
        // Letters are sent one at a time, so it is the field that must gather them into words.
        // Sent as one text, they would not test that.
        TextInput field = ShowField(stage);
        foreach (char letter in "one two, six")
            Type(stage, $"{letter}");
        PressKeys(stage, keys);

        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void Undo_brings_back_neither_what_the_game_has_replaced_nor_a_password()
    {
        using TestStage stage = new();
        TextInput chat = ShowField(stage);
        // The handler empties the field while Enter is still being handled, as a chat does once it
        // has sent a line. Enter also takes the focus away, so the field is focused again before
        // Ctrl+Z.
        chat.Submitted += _ => chat.Text = "";
        Type(stage, "sent");
        PressKeys(stage, "Enter");
        chat.Focus();
        PressKeys(stage, "Ctrl+Z");
        Assert.Equal("", chat.Text);

        Type(stage, "for the old club");
        PressKeys(stage, "Ctrl+A Backspace");
        // The text is already empty here, yet setting it from code must still end the undo
        // history, or Ctrl+Z would bring the deleted line back.
        chat.Text = "";
        PressKeys(stage, "Ctrl+Z");
        Assert.Equal("", chat.Text);

        TextInput password = ShowField(stage, new TextInput(_typed) { Place = Place.At(0, 300, 500, 104), IsPassword = true });
        // The field was a password when it was shown. Showing its text later must not make what is
        // typed from then on undoable.
        password.IsPassword = false;
        Type(stage, "secret");
        PressKeys(stage, "Ctrl+A Backspace Ctrl+Z");
        Assert.Equal("", password.Text);
    }

    [Fact]
    public void Typing_and_code_tell_of_a_change_and_silent_setting_does_not()
    {
        using TestStage stage = new();
        TextInput field = ShowField(stage);
        List<string> changes = [];
        // Four things must stay silent here: SetTextSilently, setting the text it already has,
        // Home, and a Backspace with nothing before the caret. "ab" arrives as one text and so
        // gives one change.
        field.Changed += changes.Add;

        Type(stage, "ab");
        field.SetTextSilently("other");
        field.Text = "third";
        field.Text = "third";
        PressKeys(stage, "Home Backspace");

        Assert.Equal(["ab", "third"], changes);
    }

    [Fact]
    public void A_limit_holds_for_typing_and_pasting_and_splits_no_character()
    {
        using TestStage stage = new();
        TextInput field = ShowField(stage, new TextInput(_typed) { Place = Place.At(0, 0, 500, 104), MaxLength = 8 });
        // The tab and the line break turn into spaces, as this field has no lines, and the paste
        // is cut at 8 characters: "one two ".
        stage.Window.Clipboard = "one\ttwo\r\nthree";
        PressKeys(stage, "Ctrl+V");
        Assert.Equal("one two ", field.Text);

        PressKeys(stage, "Backspace Backspace");
        // Two of 8 places are free after "one tw". The emoji takes four, two for the thumb and two
        // for its skin tone. The thumb alone would fit, but half a character must not get in, so
        // nothing does.
        Type(stage, "👍🏽");
        Assert.Equal("one tw", field.Text);
    }

    [Fact]
    public void A_copied_line_is_pasted_without_its_break()
    {
        using TestStage stage = new();
        TextInput field = ShowField(stage, new TextInput(_typed) { Place = Place.At(0, 0, 500, 104), IsPassword = true });
        // Only the break at the end goes. The spaces around the word stay, since they may belong
        // to a password.
        stage.Window.Clipboard = " secret \r\n";
        PressKeys(stage, "Ctrl+V");
        Assert.Equal(" secret ", field.Text);
    }

    [Fact]
    public void The_first_Escape_leaves_the_field_and_only_the_next_one_goes_back()
    {
        using TestStage stage = new();
        TextInput field = ShowField(stage);
        int back = 0;
        // Counts the Escapes that get past the field and claims them by returning true. Other keys
        // stop at the comparison and count nothing.
        stage.Stage.Input.KeyPressed += (key, _) => key == Key.Escape && ++back > 0;

        // Sent without a frame in between, so the Escape follows text that the field has only just
        // received.
        stage.Stage.Input.TextTyped("a");
        PressKeys(stage, "Escape");
        Assert.Equal((false, false, 0), (field.Focused, stage.Window.WantsText, back));
        PressKeys(stage, "Escape");
        Assert.Equal(1, back);
    }

    [Fact]
    public void Enter_submits_a_line_and_a_chat_goes_on()
    {
        using TestStage stage = new();
        List<string> sent = [];
        // The first field gives up the focus on Enter, the chat keeps it. The chat's place has no
        // height, so it grows with its lines.
        TextInput field = ShowField(stage), chat = new TextInput(_typed) { Place = Place.At(0, 200, 500), HasLines = true, EnterSubmits = true, KeepsFocus = true };
        stage.Show(chat);
        field.Submitted += sent.Add;
        chat.Submitted += sent.Add;

        Type(stage, "name");
        PressKeys(stage, "Enter");
        Assert.False(field.Focused);

        stage.Press(chat);
        float height = chat.Height;
        Type(stage, "Hello");
        PressKeys(stage, "Shift+Enter");
        Type(stage, "all");
        // Shift+Enter adds a line instead of submitting, so the chat is taller by exactly one
        // line: size times line spacing.
        Assert.Equal(height + (_typed.Size * _typed.LineSpacing), chat.Height, 0.1f);
        PressKeys(stage, "Enter");
        // This point lies outside both fields. A press there would normally take the focus, which
        // KeepsFocus prevents.
        stage.Press(new Vector2(900, 900));

        Assert.True(chat.Focused);
        Assert.Equal(["name", "Hello\nall"], sent);
    }

    [Fact]
    public void The_pointer_places_the_caret_and_selects()
    {
        using TestStage stage = new();
        TextInput field = ShowField(stage);
        Type(stage, "Night Shift runs");
        // Gives the x on the stage of the caret before a character, by setting the field's text
        // anew in the same style. The field stands at x = 0 and its text begins 32 further in. The
        // text is read at each call, so positions stay right after every edit.
        float Caret(int index) => 32 + new TextLayout(MarkedText.Literal(field.Text), _typed, TextFrame.Free).CaretAt(index).X;

        stage.Press(new Vector2(Caret(5), 50));
        Type(stage, "s");
        Assert.Equal("Nights Shift runs", field.Text);

        stage.Drag(new(Caret(0), 50), new(Caret(6), 50));
        Type(stage, "Day");
        Assert.Equal("Day Shift runs", field.Text);

        // Two presses at the same place select the word around it: index 6 of "Day Shift runs"
        // lies inside "Shift", which "crew" then replaces.
        stage.Press(new Vector2(Caret(6), 50));
        stage.Press(new Vector2(Caret(6), 50));
        Type(stage, "crew");
        Assert.Equal("Day crew runs", field.Text);

        stage.Press(new Vector2(Caret(4), 50));
        // A press with Shift keeps the start at index 4 and extends the selection to 8, so "crew"
        // is replaced.
        stage.Stage.Input.PointerPressed(Caret(8), 50, KeyModifiers.Shift);
        stage.Stage.Input.PointerReleased(Caret(8), 50);
        Type(stage, "team");
        Assert.Equal("Day team runs", field.Text);
    }

    [Fact]
    public void Text_that_an_input_method_is_composing_does_not_count_yet()
    {
        using TestStage stage = new();
        TextInput field = ShowField(stage);
        Type(stage, "ab");
        stage.Stage.Input.TextComposing("にほ", 2);
        // While text is being composed, these keys belong to the input method: Backspace must not
        // remove the "b", nor Enter submit and drop the focus. Only TextTyped brings the finished
        // text in.
        PressKeys(stage, "Backspace Enter");
        Assert.Equal(("ab", true), (field.Text, field.Focused));

        stage.Stage.Input.TextTyped("日本");
        stage.Step();
        Assert.Equal("ab日本", field.Text);
    }

    [Fact]
    public void A_password_stays_out_of_the_clipboard()
    {
        using TestStage stage = new();
        ShowField(stage, new TextInput(_typed) { Place = Place.At(0, 0, 500, 104), IsPassword = true });
        Type(stage, "secret");
        PressKeys(stage, "Ctrl+A Ctrl+C Ctrl+X");

        Assert.Equal("", stage.Window.Clipboard);
    }

    [Fact]
    public void A_disabled_field_takes_no_text()
    {
        using TestStage stage = new();
        // Shown without ShowField, which would focus the field from code. Here a press has to fail
        // to do so.
        TextInput field = stage.Show(new TextInput(_typed) { Place = Place.At(0, 0, 500, 104), Interactable = false });
        stage.Press(field);
        Type(stage, "text");

        Assert.Equal((false, ""), (field.Focused, field.Text));
    }

    /// <summary>
    /// Without a field of its own, a test gets a plain one of 500 by 104 in the corner of the
    /// stage.
    /// </summary>
    private static TextInput ShowField(TestStage stage, TextInput? field = null)
    {
        field = stage.Show(field ?? new TextInput(_typed) { Place = Place.At(0, 0, 500, 104) });
        field.Focus();
        stage.Step();
        return field;
    }

    private static void Type(TestStage stage, string text)
    {
        // Empty text is not sent, which lets a case start with an untouched field, but the frame
        // still runs.
        if (text.Length > 0)
            stage.Stage.Input.TextTyped(text);
        stage.Step();
    }

    /// <summary>Presses keys given by name, such as "Home Ctrl+Shift+Left". Single characters are typed.</summary>
    private static void PressKeys(TestStage stage, string keys)
    {
        foreach (string key in keys.Split(' '))
        {
            if (key.Length == 1)
            {
                Type(stage, key);
                continue;
            }
            // The part after the last plus sign names the key: "Ctrl+Shift+Left" gives Control and
            // Shift with Key.Left. The names must match the members of Key exactly, as Enum.Parse
            // throws on others.
            KeyModifiers modifiers = (key.Contains("Ctrl+") ? KeyModifiers.Control : 0) | (key.Contains("Shift+") ? KeyModifiers.Shift : 0);
            stage.Stage.Input.KeyDown(Enum.Parse<Key>(key.Split('+')[^1]), modifiers);
            stage.Step();
        }
    }
}
