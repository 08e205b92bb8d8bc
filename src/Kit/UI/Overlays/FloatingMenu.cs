using Material.Icons;
using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>A few things to choose from, beside what was pressed. A choice closes it first, and then does what it says.</summary>
public sealed class FloatingMenu : Modal
{
    private const float MenuWidth = 560, RowHeight = 112, Side = 32, Distance = 24, Margin = 40;

    private readonly Column _rows = new() { Padding = new Insets(0, 8) };
    private readonly ScrollView _view;
    private readonly Box _panel;
    private readonly Pace _pace;
    private ListRow? _ticked;

    /// <summary>An empty one. It appears quickly unless given another pace.</summary>
    public FloatingMenu(Pace? pace = null) : base(Color.Clear)
    {
        _pace = pace ?? Motions.Quick;
        _view = new ScrollView { Place = Place.Fill(), Content = _rows };
        _panel = new Box(Palette.Default_2, radius: 16)
        {
            Place = Place.At(0, 0, MenuWidth, 0),
            Shadow = Shadows.Passing,
            CatchesInput = true,
            Children = [_view],
        };
        Children.Add(_panel);
    }

    /// <summary>Adds something to choose; a second line and an icon are optional. The one that holds already is ticked.</summary>
    public FloatingMenu AddAction(TextData text, Action chosen, MaterialIconKind? icon = null, TextData detail = default, bool ticked = false)
    {
        ListRow row = new(text, detail)
        {
            Height = detail.IsNullOrEmpty ? RowHeight : ListRow.UsualHeight,
            Margin = Side,
            Icon = icon,
            Right = ticked ? [new Icon(MaterialIconKind.CheckBold, Palette.Light)] : [],
            Press = () =>
            {
                Close();
                chosen();
            },
        };
        _rows.Children.Add(row);
        if (ticked)
            _ticked = row;
        return this;
    }

    /// <summary>Opens it below an element, or above it where there is more room. It closes when that element hides.</summary>
    public void Open(Element beside)
    {
        Stage stage = Stage.Current;
        stage.LayOut();
        Area anchor = beside.CanvasArea;
        float width = _panel.Place.Size.X, wanted = _rows.Measure(width).Y;
        float below = stage.Canvas.Y - anchor.Bottom - Distance - Margin, above = anchor.Top - Distance - Margin;
        bool opensDown = wanted <= below || below >= above;
        float height = Math.Min(wanted, opensDown ? below : above);
        float left = Math.Clamp(anchor.Left, Margin, Math.Max(Margin, stage.Canvas.X - Margin - width));
        _panel.Place = Place.At(left, opensDown ? anchor.Bottom + Distance : anchor.Top - Distance - height, width, height);
        OpenIn(OverlayHost.Current.Menus, beside);
        if (_ticked is null)
            return;
        stage.LayOut();
        _view.Offset = _view.OffsetThatCentres(_ticked);
    }

    private protected override Tween Enter(Pace pace) => _panel.FadeTo(1, _pace).From(0);

    private protected override Tween Exit(Pace pace) => _panel.FadeTo(0, _pace.Leaving);
}
