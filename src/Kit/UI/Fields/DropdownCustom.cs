using System.Numerics;
using Material.Icons;
using Zarn.UI.Overlays;

namespace Zarn.UI.Fields;

/// <summary>Shows the chosen option, and opens the list of all when pressed. Used for the weeks of the season, for instance.</summary>
public sealed class DropdownCustom : ButtonBase
{
    private const float TextGap = 32, ArrowGap = 24, ArrowSize = 64;
    // It has no ground, so the colour of the touch needs some space around the texts.
    private const float Around = 16;
    private const float AlphaFadeSpeed = 0.15f;
    // Smaller than this the caption would no longer look like a headline.
    private const float SmallestCaption = 0.45f;

    private readonly LocalizedText _caption, _secondCaption = new(TextStyle.Body, Palette.TextDiamond2);
    private readonly Icon _arrow = new(MaterialIconKind.ChevronDown, Palette.TextDiamond2, ArrowSize)
    {
        OutOfLayout = true,
        Place = new Place(Vector2.One, Vector2.One, Vector2.One, Vector2.Zero, new(ArrowSize)),
    };

    // Keeps room for the arrow, however long the caption is.
    private readonly Row _line;
    private readonly Column _content;
    private readonly List<OptionData> _options = [];
    private int _value;

    /// <param name="style">The text style of the chosen option.</param>
    public DropdownCustom(TextStyle? style = null)
    {
        _caption = new LocalizedText(style ?? TextStyle.Score) { SmallestScale = SmallestCaption };
        _line = new Row { Children = [_caption, _arrow] };
        _content = new Column { Place = Place.Fill(), Gap = TextGap, Across = Align.Start, Children = [_secondCaption, _line] };
        Children = [_content];
        Pressed += Show;
        RefreshShownValue();
    }

    /// <summary>Raised with the new <see cref="Value"/> when another option is chosen.</summary>
    public event Action<int>? OnValueChanged;

    /// <summary>The options to choose from.</summary>
    public IReadOnlyList<OptionData> Options => _options;

    /// <summary>The index of the chosen option. A number beyond the last option chooses the last one.</summary>
    public int Value
    {
        get => _value;
        set => Set(value, notify: true);
    }

    /// <summary>Chooses an option without raising the event.</summary>
    public void SetValueWithoutNotify(int value) => Set(value, notify: false);

    public void AddOptions(IEnumerable<OptionData> options)
    {
        _options.AddRange(options);
        RefreshShownValue();
    }

    public void ClearOptions()
    {
        _options.Clear();
        _value = 0;
        RefreshShownValue();
    }

    /// <summary>Opens the list of options.</summary>
    public void Show()
    {
        FloatingMenu menu = new(pace: AlphaFadeSpeed);
        for (int i = 0; i < _options.Count; i++)
        {
            int option = i;
            menu.AddAction(_options[i].Text, () => Value = option, detail: _options[i].SecondText, ticked: i == _value);
        }
        menu.Open(this);
    }

    protected override Vector2 MeasureContent(float width) => _content.Measure(width);

    protected override Outline Outline => new(new Area(-Around, -Around, Width + Around, Height + Around), Around);

    private void Set(int value, bool notify)
    {
        int option = Math.Clamp(value, 0, Math.Max(0, _options.Count - 1));
        if (option == _value)
            return;
        _value = option;
        RefreshShownValue();
        if (notify)
            Guard.Raise(OnValueChanged, _value);
    }

    private void RefreshShownValue()
    {
        OptionData shown = _value < _options.Count ? _options[_value] : default;
        _caption.TextData = shown.Text;
        _secondCaption.TextData = shown.SecondText;
        _arrow.Active = _options.Count > 1;
        _line.Padding = new Insets(0, 0, _arrow.Active ? ArrowGap + ArrowSize : 0, 0);
    }

    /// <summary>An option: its name, a second line about it, and a number of the caller's own.</summary>
    public readonly record struct OptionData(TextData Text, TextData SecondText = default, int Index = 0);
}
