namespace Zarn.UI.Fields;

/// <summary>A text field with its name above, and below it a sentence that tells what to correct.</summary>
public sealed class FormField : Column
{
    private const float NameGap = 24, NoticeGap = 20;

    private readonly Notice _notice = new(ofField: true);
    private readonly LocalizedText _count = new(TextStyle.Small, Palette.TextDiamond3) { Active = false };
    private int _most;

    /// <summary>A field without a name.</summary>
    public FormField(TextField input) : this(default, input) { }

    /// <summary>A field with its name above.</summary>
    public FormField(TextData name, TextField input)
    {
        Input = input;
        Place = Place.Top();
        Gap = NameGap;
        Children = [new Row { Active = !name.IsNullOrEmpty, Children = [new LocalizedText(name, TextStyle.Label, Palette.TextDiamond3) { Grow = 1 }, _count] }, new Column { Gap = NoticeGap, Children = [input, _notice] }];
        // The error was about the old text.
        input.Changed += _ =>
        {
            Error = default;
            Count();
        };
    }

    /// <summary>The text field itself.</summary>
    public TextField Input { get; }

    /// <summary>
    /// The limit for the number of letters, shown beside the name. Longer texts can still be typed, so that the player sees what to shorten.
    /// </summary>
    public int MostLetters
    {
        init
        {
            _most = value;
            _count.Active = true;
            Count();
        }
    }

    /// <summary>The error, shown until the text changes; empty for none.</summary>
    public TextData Error
    {
        get => _notice.Text;
        set
        {
            _notice.Text = value;
            Input.IsWrong = !value.IsNullOrEmpty;
        }
    }

    private void Count()
    {
        if (_most > 0)
            _count.TextData = TextData.Markup("[COUNT] / [MOST]").With("[COUNT]", Input.Text.Length).With("[MOST]", _most);
    }
}
