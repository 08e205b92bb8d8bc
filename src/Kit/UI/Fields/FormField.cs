namespace Zarn.UI.Fields;

/// <summary>A field of a form: its name above it, and below it a sentence that says what to type when something is wrong.</summary>
public sealed class FormField : Column
{
    private const float NameGap = 24, NoticeGap = 20;

    private readonly Notice _notice = new(ofField: true);
    private readonly LocalizedText _count = new(TextStyle.Small, Palette.TextDiamond3) { Active = false };
    private int _most;

    /// <summary>A field alone.</summary>
    public FormField(TextField input) : this(default, input) { }

    /// <summary>A field under its name.</summary>
    public FormField(TextData name, TextField input)
    {
        Input = input;
        Place = Place.Top();
        Gap = NameGap;
        Children = [new Row { Active = !name.IsNullOrEmpty, Children = [new LocalizedText(name, TextStyle.Label, Palette.TextDiamond3) { Grow = 1 }, _count] }, new Column { Gap = NoticeGap, Children = [input, _notice] }];
        // What was wrong with the old text needn't be wrong with the new one.
        input.Changed += _ =>
        {
            Error = default;
            Count();
        };
    }

    /// <summary>The part that is typed in.</summary>
    public TextField Input { get; }

    /// <summary>How many letters may be typed, which is counted beside the name. More can be typed all the same, so that the player sees what to cut.</summary>
    public int MostLetters
    {
        init
        {
            _most = value;
            _count.Active = true;
            Count();
        }
    }

    /// <summary>What is wrong, until the text changes; empty when nothing is.</summary>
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
