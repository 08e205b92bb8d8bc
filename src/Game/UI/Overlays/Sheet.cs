using System.Numerics;
using Material.Icons;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI.Overlays;

/// <summary>
/// A panel from below, as high as its content; what doesn't fit is scrolled. <c>new Sheet(Texts.Notifications_Title, rows).Open(this)</c>
/// </summary>
public class Sheet : Modal
{
    private readonly Panel _panel;

    /// <summary>With a title and a cross that closes it.</summary>
    public Sheet(TextData title, Element content, bool shade = true) : base(shade ? Palette.Shade : Color.Clear)
    {
        Element bar = new()
        {
            Children =
            [
                new IconButton(MaterialIconKind.Close) { Place = Place.Left(24), Press = Close },
                new LocalizedText(title, TextStyle.Title) { Place = Place.Fill(120, 0, ListRow.SideMargin, 0) },
            ],
        };
        _panel = new Panel(bar, content);
        Children.Add(_panel);
    }

    /// <summary>With tabs or something else at its upper edge in place of a title.</summary>
    public Sheet(Element bar, Element content, bool shade = true) : base(shade ? Palette.Shade : Color.Clear)
    {
        _panel = new Panel(bar, content);
        Children.Add(_panel);
    }

    /// <summary>How near its upper edge may come to that of the screen.</summary>
    public float HighestTop { init => _panel.HighestTop = value; }

    /// <summary>Where its upper edge is when the content is lower than that.</summary>
    public float? LowestTop { init => _panel.LowestTop = value; }

    /// <summary>What stays at its foot while the content scrolls, such as the buttons.</summary>
    public Element Foot { init => _panel.SetFoot(value); }

    /// <summary>Shows it above the screens. With an owner it closes when that hides.</summary>
    public void Open(Element? owner = null) => OpenIn(OverlayHost.Current.Sheets, owner);

    private protected override Tween Enter(Pace pace)
    {
        Stage.Current.LayOut();
        return _panel.MoveTo(0, 0, pace).From(new(0, _panel.Height));
    }

    private protected override Tween Exit(Pace pace) => _panel.MoveTo(0, _panel.Height, pace);

    private sealed class Panel : Box
    {
        private const float UsualWidth = 1080, BarHeight = 144, FootGap = 24, FootSpace = 48, CornerRadius = 24;

        private readonly Element _bar;
        private readonly Element _content;
        private readonly ScrollView _view;
        private Element? _foot;

        public Panel(Element bar, Element content) : base(Palette.Default_1, CornerRadius)
        {
            (_bar, _content) = (bar, content);
            _view = new ScrollView { Content = content };
            Place = new Place(new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), default, new(UsualWidth, Place.Auto));
            CatchesInput = true;
            Children = [_view, bar];
        }

        public float HighestTop { get; set; } = 128;

        public float? LowestTop { get; set; }

        public void SetFoot(Element foot) => Children.Add(_foot = foot);

        protected override Vector2 MeasureContent(float width)
        {
            float canvas = Stage.Current.Canvas.Y;
            float wanted = BarHeight + _content.Measure(width).Y + FootHeight(width) + FootSpace;
            if (LowestTop is { } top) wanted = Math.Max(wanted, canvas - top);
            return new(width, Math.Min(wanted, canvas - HighestTop));
        }

        protected override void Arrange()
        {
            float foot = FootHeight(Width);
            Put(_bar, 0, 0, Width, BarHeight);
            Put(_view, 0, BarHeight, Width, Height - BarHeight - foot - FootSpace);
            if (_foot is not null) Put(_foot, ListRow.SideMargin, Height - FootSpace - foot + FootGap, Width - 2 * ListRow.SideMargin, foot - FootGap);
        }

        protected override void Draw(SkiaSharp.SKCanvas canvas)
        {
            // The lower corners lie below the edge of the screen.
            canvas.DrawRoundRect(0, 0, Width, Height + CornerRadius, CornerRadius, CornerRadius, Brush.Fill(Fill));
        }

        private float FootHeight(float width) => _foot is null ? 0 : FootGap + _foot.Measure(width - 2 * ListRow.SideMargin).Y;
    }
}
