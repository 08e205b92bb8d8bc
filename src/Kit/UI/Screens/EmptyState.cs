using System.Numerics;
using Material.Icons;
using Zarn.UI.Stadium;

namespace Zarn.UI.Screens;

/// <summary>
/// Stands in the middle of a place that has nothing to show, and leads to where there is something. Where a whole tab or page is
/// empty, the unlit stadium stands behind it, with one light on the button.
/// </summary>
public class EmptyState : Element
{
    private const float IconSize = 88, IconFromTop = 880;

    /// <summary>The least part of the screen's height that counts as all of it: a tab between its bars.</summary>
    private const float Whole = 0.7f;

    private readonly Column _column;
    private readonly EmptyStadium _stadium;
    private LocalizedText? _detail;

    /// <summary>What is missing, and a button that says where to go.</summary>
    public EmptyState(MaterialIconKind icon, TextData text, Button? way = null) : this(icon, Palette.Default_5, text, way, isLit: true) { }

    private protected EmptyState(MaterialIconKind icon, ColorSetting color, TextData text, Button? way, bool isLit)
    {
        _stadium = new EmptyStadium { Light = isLit ? way : null, Active = false };
        _column = new Column
        {
            Place = Place.Centre(),
            Gap = 40,
            Across = Align.Centre,
            Children = [new Icon(icon, color, IconSize), new LocalizedText(text, TextStyle.Lead) { Align = Align.Centre, MaxLines = 2 }],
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

    /// <summary>One more sentence below, where that helps.</summary>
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

/// <summary>Stands in the middle of a place whose content did not come, and tries again.</summary>
public sealed class BrokenState : EmptyState
{
    /// <summary>What went wrong, and what a press on "Try again" does.</summary>
    public BrokenState(MaterialIconKind icon, TextData text, Action tryAgain)
        : base(icon, Palette.Negative, text, new Button(Texts.Button_TryAgain, ButtonKind.Primary, ButtonSize.Small) { Press = tryAgain }, isLit: false) { }

    /// <summary>The league did not answer.</summary>
    public BrokenState(Action tryAgain) : this(MaterialIconKind.WifiOff, Texts.Nothing_NoAnswer, tryAgain) { }
}
