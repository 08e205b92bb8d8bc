using Material.Icons;
using SkiaSharp;
using Zarn.UI.Avatars;
using Zarn.UI.Football;

namespace Zarn.UI.Lessons;

/// <summary>The text of a guide, beside the mascot who says it.</summary>
internal sealed class GuideBox : Box
{
    public const float Widest = 1000;

    private const float CornerRadius = 24, Space = 40, MascotSize = 136, MascotGap = 36, CrossAt = 16, HandSize = 44;

    /// <summary>The room for the cross, which makes the first line shorter.</summary>
    private static readonly Insets _besideCross = new(0, 0, IconButton.Side + CrossAt - Space, 0);

    private static readonly TextStyle _message = TextStyle.Body with { Size = 34, LineSpacing = 49 / 34f };

    private readonly Column _content;
    private readonly AvatarFrame _mascot = new(MascotSize);
    private readonly LocalizedText _title = new(TextStyle.Head) { MaxLines = 2, Grow = 1 };
    private readonly LocalizedText _text = new(_message, Palette.TextDiamond2) { MaxLines = Label.AnyNumber, Grow = 1 };
    private readonly LocalizedText _action = new(_message with { Weight = 600 }) { MaxLines = Label.AnyNumber };
    private readonly Row _titleLine, _textLine, _goesOn;

    /// <param name="goOn">Goes on to the next text. Called by the line that says that any press does, for the keyboard.</param>
    /// <param name="leave">Ends the lesson; null if the player can't leave it.</param>
    public GuideBox(Action goOn, Action? leave) : base(Palette.Default_2, CornerRadius)
    {
        (Shadow, CatchesInput) = (Shadows.Passing, true);
        _goesOn = new Row
        {
            Along = Align.End,
            Children = [new OnwardLine { Press = goOn, Sound = "" }],
        };
        _titleLine = new Row { Padding = _besideCross, Children = [_title] };
        _textLine = new Row { Children = [_text] };
        Column texts = new() { Gap = 30, Grow = 1, Children = [_titleLine, _textLine, _action, _goesOn] };
        _content = new Column
        {
            Place = Place.Top(),
            Padding = new Insets(Space),
            Children = [new Row { Gap = MascotGap, Across = Align.Start, Children = [_mascot, texts] }],
        };
        Children = [_content];
        if (leave is not null)
            Children.Add(new IconButton(MaterialIconKind.Close) { Place = Place.AtRight(CrossAt, CrossAt, IconButton.Side, IconButton.Side), Color = Palette.TextDiamond3, Press = leave });
    }

    public void Show(Saying saying, TeamLook? team, bool anyPressGoesOn)
    {
        _mascot.Picture = new Art(team is null ? new FaceAvatar(1, Palette.Default_4.GetColor()) : new TeamAvatar(team, 1), MascotSize);
        Say(_title, saying.Title);
        Say(_text, saying.Text);
        Say(_action, saying.Action);
        _titleLine.Active = _title.Active;
        _textLine.Padding = _title.Active ? default : _besideCross;
        _goesOn.Active = anyPressGoesOn;
    }

    /// <summary>The height with the present text.</summary>
    public float HeightAt(float width) => _content.Measure(width).Y;

    private static void Say(LocalizedText line, TextData text)
    {
        line.TextData = text;
        line.Active = !text.IsNullOrEmpty;
    }

    /// <summary>The line that tells that any press goes on.</summary>
    private sealed class OnwardLine() : PlainButton(new Row
    {
        Gap = 16,
        Children = [new LocalizedText(Texts.Camp_TapToContinue, TextStyle.Label, Palette.TextDiamond2), new Icon(MaterialIconKind.GestureTap, Palette.TextDiamond3, HandSize)],
    })
    {
        public override bool IsNextThing => true;

        // The text stands close above, so there is no room for a distance.
        protected override float RingDistance => 0;
    }
}
