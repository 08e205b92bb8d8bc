using Material.Icons;
using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>A menu beside the pressed element. A choice closes the menu, and then runs its action.</summary>
public sealed class FloatingMenu : FloatingPanel
{
    private const float MenuWidth = 560, RowHeight = 112, Side = 32;

    private readonly ScrollView _view;
    private readonly Column _rows;
    private ListRow? _ticked;

    /// <summary>An empty menu. It appears quickly unless another pace is given.</summary>
    public FloatingMenu(Pace? pace = null) : this(new ScrollView { Content = new Column { Padding = new Insets(0, 8) } }, pace) { }

    private FloatingMenu(ScrollView view, Pace? pace) : base(view, MenuWidth, pace) => (_view, _rows) = (view, (Column)view.Content);

    /// <summary>Adds an option, with a second line and an icon if wanted. Tick the one that is active already.</summary>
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
            _ticked ??= row;
        return this;
    }

    private protected override Element? FirstForKeys => _ticked ?? base.FirstForKeys;

    private protected override void OnOpened()
    {
        if (_ticked is null)
            return;
        Stage.Current.LayOut();
        _view.Offset = _view.OffsetThatCentres(_ticked);
    }
}
