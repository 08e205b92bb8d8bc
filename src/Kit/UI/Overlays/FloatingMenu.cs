using Material.Icons;
using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>A few things to choose from, beside what was pressed. A choice closes it first, and then does what it says.</summary>
public sealed class FloatingMenu : FloatingPanel
{
    private const float MenuWidth = 560, RowHeight = 112, Side = 32;

    private readonly ScrollView _view;
    private readonly Column _rows;
    private ListRow? _ticked;

    /// <summary>An empty one. It appears quickly unless given another pace.</summary>
    public FloatingMenu(Pace? pace = null) : this(new ScrollView { Content = new Column { Padding = new Insets(0, 8) } }, pace) { }

    private FloatingMenu(ScrollView view, Pace? pace) : base(view, MenuWidth, pace) => (_view, _rows) = (view, (Column)view.Content);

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

    private protected override void OnOpened()
    {
        if (_ticked is null)
            return;
        Stage.Current.LayOut();
        _view.Offset = _view.OffsetThatCentres(_ticked);
    }
}
