using System.Numerics;
using Material.Icons;

namespace Zarn.UI.Screens;

/// <summary>The bar at the top of a full screen: the way back, the title, and other elements on the right.</summary>
public sealed class ScreenBar : Element
{
    /// <summary>Its height.</summary>
    public const float BarHeight = 112;

    /// <summary>The space beside the elements on the right. It fits buttons, which have space of their own; other elements need more.</summary>
    public const float RightMargin = 24;

    private const float ButtonsAt = 24, BesideButton = 120, SideMargin = 40, SignSize = 44;

    /// <summary>From this width on, the content below is narrower than the bar, and centred.</summary>
    private const float WideFrom = 1240, ContentWidth = 1000;

    private readonly TitleButton _title = new();
    private readonly float _usualTitleAt;
    private readonly Row _row;
    private readonly Icon _sign = new(MaterialIconKind.WifiOff, Palette.TextDiamond3, SignSize) { Active = false };
    private readonly LocalizedText _waiting = new(Texts.Notice_Reconnecting, TextStyle.Small, Palette.TextDiamond3) { Active = false };

    /// <summary>A bar with an arrow back, or a cross that closes. With null there is neither, and only the screen's own buttons lead on.</summary>
    public ScreenBar(TextData title, Action? back, MaterialIconKind icon = MaterialIconKind.ArrowLeft)
    {
        Title = title;
        _usualTitleAt = back is null ? SideMargin : BesideButton;
        _row = new Row { Place = Place.Fill(_usualTitleAt, 0, RightMargin, 0), Gap = 8, Children = [_sign, new Column { Grow = 1, Across = Align.Start, Gap = -8, Children = [_title, _waiting] }] };
        Place = Place.Top(height: BarHeight);
        Children = back is null ? [_row] : [new IconButton(icon) { Place = Place.Left(ButtonsAt), LeadsBack = true, Press = back }, _row];
    }

    /// <summary>The left edge of the title.</summary>
    public float TitleAt => IsOverGrid || Width <= WideFrom ? _usualTitleAt : (Width - ContentWidth) / 2;

    /// <summary>
    /// Whether the content below reaches the edges of a wide screen, as a grid does. If not, the title begins where the content does.
    /// </summary>
    public bool IsOverGrid { private get; init; }

    public TextData Title { get => _title.Text.TextData; set => _title.Text.TextData = value; }

    /// <summary>The style of the title: <see cref="TextStyle.Lead"/> if it is the name of a running event.</summary>
    public TextStyle TitleStyle { init => _title.Text.Style = value; }

    /// <summary>
    /// Shows other things that the screen could be about, such as other games. If it is set, the title can be pressed, and has an arrow.
    /// </summary>
    public Action? Unfold { set => _title.Unfold = value; }

    /// <summary>Whether the data on the screen may be out of date, because the league can't be reached.</summary>
    public bool IsCutOff { set => _sign.Active = _waiting.Active = value; }

    /// <summary>Buttons, balances or texts on the right.</summary>
    public ElementList Right { init => _row.Children.Add(new Row { Gap = 8, Children = value }); }

    protected override void OnResized()
    {
        base.OnResized();
        _row.Place = Place.Fill(TitleAt, 0, RightMargin, 0);
    }

    private sealed class TitleButton : ButtonBase
    {
        private const float ArrowSize = 44, ArrowGap = 12, Around = 16;

        private readonly Icon _arrow = new(MaterialIconKind.ChevronDown, Palette.TextDiamond3, ArrowSize) { Active = false };

        public TitleButton()
        {
            Place = Place.Left();
            Press = () => Unfold?.Invoke();
            Children = [Text, _arrow];
        }

        public LocalizedText Text { get; } = new(TextStyle.Title);

        public Action? Unfold
        {
            private get;
            set
            {
                field = value;
                _arrow.Active = value is not null;
                OnStateChanged();
            }
        }

        protected override bool HasListeners => Unfold is not null;

        protected override Outline Outline => new(new Area(-Around, 0, Width + Around, Height), Around);

        private float ArrowRoom => _arrow.Active ? ArrowGap + ArrowSize : 0;

        protected override Vector2 MeasureContent(float width) => Text.Measure(width - ArrowRoom) + new Vector2(ArrowRoom, 0);

        protected override void Arrange()
        {
            Vector2 text = Text.Measure(Width - ArrowRoom);
            Put(Text, 0, (Height - text.Y) / 2, Width - ArrowRoom, text.Y);
            if (_arrow.Active)
                Put(_arrow, Width - ArrowSize, (Height - ArrowSize) / 2, ArrowSize, ArrowSize);
        }
    }
}
