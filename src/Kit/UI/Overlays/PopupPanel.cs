using Material.Icons;

namespace Zarn.UI.Overlays;

/// <summary>The panel of a popup: texts, content and buttons, with a soft light at the top.</summary>
internal sealed class PopupPanel : ScrollingPanel
{
    private const float PanelWidth = 920, CornerRadius = 24, Side = 56, TopSpace = 64, FromScreenEdge = 64;
    private const float TextGap = 52, BelowTexts = 24, AboveButtons = 52, ButtonGap = 16;
    private const float LightWidth = 420, LightHeight = 240, CrossAt = 24, AboveCross = 32, OverBackground = 0.7f;

    private static readonly TextStyle _messageStyle = TextStyle.Body with { Size = 34, LineSpacing = 1.5f };

    private readonly Icon _alert = new(MaterialIconKind.AlertCircle, Palette.Negative, 64) { Active = false };
    private readonly LocalizedText _title = new(TextStyle.Title) { Grow = 1 };
    private readonly LocalizedText _message = new(_messageStyle, Palette.TextDiamond2) { MaxLines = Label.AnyNumber };
    private readonly LocalizedText _confirmation = new(_messageStyle with { Weight = 600 }) { MaxLines = Label.AnyNumber };
    private readonly Row _heading;

    public PopupPanel() : this(new Column()) { }

    private PopupPanel(Column texts) : base(Palette.Default_2, CornerRadius, texts)
    {
        _heading = new Row { Gap = 24, Children = [_alert, _title] };
        Texts = texts;
        // Leaves room for letters that reach below the last line, which would be cut off when the text scrolls.
        texts.Padding = new Insets(Side, TopSpace, Side, BelowTexts);
        texts.Gap = TextGap;
        texts.Children = [_heading, _message, _confirmation];
        Place = Place.Centre(PanelWidth);
        Shadow = Shadows.Popup;
        FootSpace = new Insets(Side, AboveButtons, Side, Side);
        MostHeight = static () => Stage.Current.Canvas.Y - 2 * FromScreenEdge;
        Glow light = new(Color.White.Fade(0.08f)) { Place = Place.TopCentre(-LightHeight, 2 * LightWidth, 2 * LightHeight) };
        Children.Insert(0, new Element { Place = Place.Fill(), Mask = Mask.Rounded(CornerRadius), Children = [light] });
    }

    /// <summary>The texts, with the elements between them.</summary>
    public Column Texts { get; }

    public bool IsAlert { set => _alert.Active = value; }

    public void SetMessage(TextData title, TextData message, TextData confirmation)
    {
        _title.TextData = title;
        Say(_message, message);
        Say(_confirmation, confirmation);
    }

    /// <summary>Adds a picture at the top, with a cross on it.</summary>
    public void SetBanner(Element picture, Action close)
    {
        // Only the upper corners are round: the lower ones of the mask lie below the picture.
        Element frame = new() { Place = Place.Fill(0, 0, 0, -CornerRadius), Mask = Mask.Rounded(CornerRadius), Children = [picture] };
        IconButton cross = new(MaterialIconKind.Close, IconButtonGround.OverPicture) { Position = new(CrossAt, CrossAt), Press = close };
        Top = new Element { Height = picture.Place.Size.Y, Children = [frame, cross] };
        Texts.Padding = Texts.Padding with { Top = BelowTexts };
    }

    /// <summary>Adds a picture behind everything.</summary>
    public void SetBackground(Element picture) => Children.Insert(0, new Element
    {
        Place = Place.Fill(),
        Mask = Mask.Rounded(CornerRadius),
        Children = [picture, new Box(Palette.Default_2) { Place = Place.Fill(), Opacity = OverBackground }],
    });

    /// <summary>Adds a cross beside the title, closer to the edges than the texts.</summary>
    public void AddCross(Action close)
    {
        _heading.Children.Add(new IconButton(MaterialIconKind.Close) { Press = close });
        _heading.Padding = new Insets(0, 0, CrossAt - Side, 0);
        Texts.Padding = Texts.Padding with { Top = AboveCross };
        Texts.Gap = CrossAt;
    }

    /// <summary>
    /// Sets the buttons, the confirming one first. The two buttons of a question stand side by side, cancel on the left; the one with the longer
    /// text may be wider. More buttons, or texts that are too long for that, stand below each other.
    /// </summary>
    public void SetButtons(List<Button> buttons, bool isQuestion)
    {
        const float room = PanelWidth - 2 * Side - ButtonGap;
        bool sideBySide = isQuestion && buttons.Count <= 2 && buttons.Sum(Wanted) <= room;
        Line line = sideBySide ? new Row() : new Column();
        line.Gap = ButtonGap;
        foreach (Button button in buttons)
        {
            if (sideBySide && Wanted(button) <= room / 2)
                button.Grow = 1;
            line.Children.Insert(sideBySide ? 0 : line.Children.Count, button);
        }
        if (buttons.Count > 0)
            Foot = line;
        else
            FootSpace = new Insets(Side - BelowTexts);
    }

    private static float Wanted(Button button) => button.Measure(float.PositiveInfinity).X;

    private static void Say(LocalizedText line, TextData text)
    {
        line.TextData = text;
        line.Active = !text.IsNullOrEmpty;
    }
}
