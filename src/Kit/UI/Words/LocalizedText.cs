namespace Zarn.UI.Words;

/// <summary>A text that follows a change of the language: at once if it is visible, otherwise when it appears.</summary>
public class LocalizedText : Label
{
    private static readonly HashSet<LocalizedText> _shown = [];

    private TextData _textData;
    private int _revision;
    private TextData? _counted;
    private bool _isDrivenByCharacters;

    static LocalizedText() => Statics.OnReset(() =>
    {
        _shown.Clear();
        LocalizationDB.Language.Changed -= Retell;
    });

    public LocalizedText(TextStyle style, ColorSetting? color = null) : this(TextData.Empty, style, color) { }

    public LocalizedText(TextData text, TextStyle style, ColorSetting? color = null) : base(style)
    {
        Color = color ?? Colors.Palette.TextDiamond1;
        LinkColor = Colors.Palette.TextDiamond1;
        TextData = text;
    }

    /// <summary>Raised with the string whenever it has changed.</summary>
    public event Action<string>? TextUpdated;

    /// <summary>The text, shown in the active language. Setting an equal one does nothing.</summary>
    public TextData TextData
    {
        get => _textData;
        set
        {
            if (value == _textData && !_isDrivenByCharacters)
                return;
            _textData = value;
            _isDrivenByCharacters = false;
            Tell();
        }
    }

    /// <summary>Shows characters without allocating a string, for numbers that change every frame.</summary>
    public void SetText(StringBuilderLite characters)
    {
        _isDrivenByCharacters = true;
        _counted = null;
        Show(characters.Text);
    }

    /// <summary>Shows a number or a time without allocating a string, for values that change every frame. It follows the language too.</summary>
    public void Count(TextData number)
    {
        using (StringBuilderLitePool.Take(out StringBuilderLite characters))
        {
            number.AppendTo(characters);
            SetText(characters);
        }
        _counted = number;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (_shown.Count == 0)
            LocalizationDB.Language.Changed += Retell;
        _shown.Add(this);
        if (_revision != LocalizationDB.Revision)
            Tell();
    }

    protected override void OnDisabled()
    {
        _shown.Remove(this);
        if (_shown.Count == 0)
            LocalizationDB.Language.Changed -= Retell;
        base.OnDisabled();
    }

    private static void Retell()
    {
        foreach (LocalizedText text in _shown.ToArray())
            text.Tell();
    }

    private void Tell()
    {
        _revision = LocalizationDB.Revision;
        if (_isDrivenByCharacters)
        {
            if (_counted is { } number)
                Count(number);
            return;
        }
        string text = _textData.ToString();
        Markup = text;
        Guard.Raise(TextUpdated, text);
    }
}
