using System.Numerics;
using Zarn.Engine.Input;

namespace Zarn.UI.Tabs;

/// <summary>The tabs of a screen. The chosen one is lit: <c>new SegmentedTabs(Texts.Events_Upcoming, Texts.Events_Past)</c></summary>
public sealed class SegmentedTabs : NavBar
{
    private const float TabsHeight = 96, HeightWithMarks = 128;

    /// <summary>Tabs with the values 0, 1, 2 …</summary>
    public SegmentedTabs(params IEnumerable<TextData> texts) : this([.. texts.Select((text, index) => new SegmentedTab(text, index))], TabsHeight) { }

    private SegmentedTabs(SegmentedTab[] tabs, float height) : base(tabs)
    {
        Place = Place.Top(height: height);
        Padding = new Insets(ListRow.SideMargin, 0);
    }

    /// <summary>Tabs for the difficulties of an event, with a stroke for each level. Their values are 1 to 4.</summary>
    public static SegmentedTabs OfDifficulties(params IEnumerable<int> levels) =>
        new([.. levels.Select(level => new SegmentedTab(Difficulty.Names[level - 1], level, marks: level))], HeightWithMarks) { Padding = new Insets(24, 0) };
}

/// <summary>A tab with a text, which is lit when it is chosen.</summary>
public sealed class SegmentedTab : NavbarButtonWrapper
{
    private const float Side = 12, MarksGap = 16;

    private readonly Lit _lit = new();
    private readonly LocalizedText _text;
    private readonly HashMarks? _marks;

    /// <summary>The badge stands directly after the text, however long that is.</summary>
    private readonly Badge _badge = new() { Place = new Place(new(1, 0), new(1, 0), new(0, 1), new(4, 10), new(Place.Auto)) };

    /// <summary>With <paramref name="marks"/>, strokes stand above the text.</summary>
    public SegmentedTab(TextData text, int menuIndex, int marks = 0) : base(menuIndex)
    {
        _text = new LocalizedText(text, TextStyle.Lead with { Size = marks > 0 ? 32 : 34 }) { Align = Align.Centre };
        _text.Children.Add(_badge);
        if (marks > 0)
            _marks = new HashMarks(marks, marks, markWidth: 8, height: 24);
        Column column = new()
        {
            Place = Place.Fill(Side, 0, Side, 0),
            Gap = MarksGap,
            Along = Align.Centre,
            Across = Align.Centre,
            Children = _marks is null ? [_text] : [_marks, _text],
        };
        Children = [_lit, column];
        OnStateChanged();
    }

    /// <summary>Whether there is something new in the tab.</summary>
    public bool HasNews { set => _badge.Count = value ? Badge.Dot : 0; }

    /// <summary>Changes the tab's text, for one that names what is behind it at the moment.</summary>
    public void SetButtonText(TextData text) => _text.TextData = text;

    protected override float RingDistance => -4;

    protected override Vector2 MeasureContent(float width) => _text.Measure(width) + new Vector2(2 * Side, 0);

    protected override void OnStateChanged()
    {
        bool off = State == ControlState.Disabled;
        _lit.IsOn = IsActive;
        _text.Color = off ? Palette.TextDiamond5 : IsActive ? Palette.TextDiamond1 : Palette.TextDiamond4;
        _marks?.Color = IsActive ? Palette.Light : Palette.TextDiamond5;
        base.OnStateChanged();
    }
}
