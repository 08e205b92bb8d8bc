using System.Numerics;
using Material.Icons;
using Zarn.UI.Stadium;

namespace Zarn.UI.Screens;

/// <summary>
/// Takes the place of content that doesn't exist yet, and leads to where the player gets some. If it fills a whole tab or page, the dark
/// stadium is behind it, with one light on the button.
/// </summary>
public class EmptyState : Element
{
    private const float IconSize = 88, IconFromTop = 880;

    /// <summary>From this share of the screen's height on, it counts as a whole tab or page. Bars take the rest.</summary>
    private const float Whole = 0.7f;

    private readonly Column _column;
    private readonly EmptyStadium _stadium;
    private readonly LocalizedText _text;
    private LocalizedText? _detail;

    /// <summary>An icon, a text about the missing content, and a button that leads to where the player gets it.</summary>
    public EmptyState(MaterialIconKind icon, TextData text, Button? way = null) : this(icon, Palette.Default_5, text, way, isLit: true) { }

    private protected EmptyState(MaterialIconKind icon, ColorSetting color, TextData text, Button? way, bool isLit)
    {
        _stadium = new EmptyStadium { Light = isLit ? way : null, Active = false };
        _text = new LocalizedText(text, TextStyle.Lead) { Align = Align.Centre, MaxLines = 2 };
        _column = new Column
        {
            Place = Place.Centre(),
            Gap = 40,
            Across = Align.Centre,
            Children = [new Icon(icon, color, IconSize), _text],
        };
        if (way is not null)
            _column.Children.Add(way);
        Place = Place.Fill();
        Children = [_stadium, _column];
    }

    protected override Vector2 MeasureContent(float width) => _column.Measure(width);

    protected override void Arrange()
    {
        Element screen = this;
        while (screen.Parent is { } above && screen.Height < Stage.Current.Canvas.Y)
            screen = above;
        float top = AreaIn(screen).Top;
        bool isWhole = Height >= Whole * Stage.Current.Canvas.Y;
        _stadium.Active = isWhole;
        _stadium.Place = Place.Fill(0, -top, 0, 0);
        _column.Place = isWhole ? Place.TopCentre(IconFromTop - top) : Place.Centre();
        base.Arrange();
    }

    /// <summary>The text about the missing content.</summary>
    public TextData Text { set => _text.TextData = value; }

    /// <summary>A second sentence below the text.</summary>
    public TextData Detail
    {
        set
        {
            if (_detail is null)
                _column.Children.Insert(2, _detail = new LocalizedText(TextStyle.Body, Palette.TextDiamond3) { Align = Align.Centre, MaxLines = 2 });
            _detail.TextData = value;
        }
    }
}

/// <summary>Takes the place of content that couldn't be loaded, with a button to try again.</summary>
public sealed class BrokenState : EmptyState
{
    /// <summary>An icon, a text about the error, and the action of "Try again".</summary>
    public BrokenState(MaterialIconKind icon, TextData text, Action tryAgain)
        : base(icon, Palette.Negative, text, new Button(Texts.Button_TryAgain, ButtonKind.Primary, ButtonSize.Small) { Press = tryAgain }, isLit: false) { }

    /// <summary>For content that couldn't be loaded because the league didn't answer.</summary>
    public BrokenState(Action tryAgain) : this(MaterialIconKind.WifiOff, Texts.Nothing_NoAnswer, tryAgain) { }
}
