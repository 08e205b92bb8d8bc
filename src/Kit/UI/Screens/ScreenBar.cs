using System.Numerics;
using Material.Icons;

namespace Zarn.UI.Screens;

/// <summary>The top of a full screen: the way back, its title, and what belongs at the right.</summary>
public sealed class ScreenBar : Element
{
    /// <summary>Its height.</summary>
    public const float BarHeight = 112;

    /// <summary>Space beside what stands at the right. Buttons have air of their own; anything else needs more.</summary>
    public const float RightMargin = 24;

    private const float ButtonsAt = 24, BesideButton = 120, SideMargin = 40, SignSize = 44;

    /// <summary>What stands below it on a wider screen is so wide, in the middle.</summary>
    private const float WideFrom = 1240, ContentWidth = 1000;

    private readonly TitleButton _title = new();
    private readonly float _usualTitleAt;
    private readonly Row _row;
    private readonly Icon _sign = new(MaterialIconKind.WifiOff, Palette.TextDiamond3, SignSize) { Active = false };
    private readonly LocalizedText _waiting = new(Texts.Notice_Reconnecting, TextStyle.Small, Palette.TextDiamond3) { Active = false };

    /// <summary>With an arrow that goes back, or a cross that closes; without either where only what the screen offers leads on.</summary>
    public ScreenBar(TextData title, Action? back, MaterialIconKind icon = MaterialIconKind.ArrowLeft)
    {
        Title = title;
        _usualTitleAt = back is null ? SideMargin : BesideButton;
        _row = new Row { Place = Place.Fill(_usualTitleAt, 0, RightMargin, 0), Gap = 8, Children = [_sign, new Column { Grow = 1, Across = Align.Start, Gap = -8, Children = [_title, _waiting] }] };
        Place = Place.Top(height: BarHeight);
        Children = back is null ? [_row] : [new IconButton(icon) { Place = Place.Left(ButtonsAt), Press = back }, _row];
    }

    /// <summary>How far from its left edge the title begins.</summary>
    public float TitleAt => IsOverGrid || Width <= WideFrom ? _usualTitleAt : (Width - ContentWidth) / 2;

    /// <summary>Whether what stands below it reaches to the edges of a wide screen, as a grid does. Otherwise the title begins where that begins.</summary>
    public bool IsOverGrid { private get; init; }

    /// <summary>What the screen is.</summary>
    public TextData Title { get => _title.Text.TextData; set => _title.Text.TextData = value; }

    /// <summary>How the title is set: <see cref="TextStyle.Lead"/> where it names the event that is on.</summary>
    public TextStyle TitleStyle { init => _title.Text.Style = value; }

    /// <summary>Shows what the screen could be about instead. As long as there is something, an arrow beside the title says that it can be pressed.</summary>
    public Action? Unfold { set => _title.Unfold = value; }

    /// <summary>Whether what the screen shows may be old, because the league can't be reached.</summary>
    public bool IsCutOff { set => _sign.Active = _waiting.Active = value; }

    /// <summary>Buttons, balances or facts at the right.</summary>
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
