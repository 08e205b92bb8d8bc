using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// A panel that moves up from the bottom, as high as its content, which scrolls if there isn't enough room. The player can swipe it down:
/// <c>new Sheet(Texts.Notifications_Title, rows).Open(this)</c>
/// </summary>
public class Sheet : Modal, IOverScreen
{
    private const float UsualWidth = 1080, BarHeight = 144, CornerRadius = 24;

    private readonly ScrollingPanel _panel;
    private readonly Draggable _swipe;
    private Throw _thrown;

    /// <summary>A sheet with a title and a cross that closes it.</summary>
    public Sheet(TextData title, Element content) : this(new Element { Height = BarHeight }, content) => _panel.Top!.Children =
    [
        new IconButton(MaterialIconKind.Close) { Place = Place.Left(24), Press = Close },
        new LocalizedText(title, TextStyle.Title) { Place = Place.Fill(120, 0, ListRow.SideMargin, 0) },
    ];

    /// <summary>A sheet with tabs or something else in place of the title.</summary>
    public Sheet(Element bar, Element content, bool shade = true) : base(shade ? Palette.Shade : Color.Clear)
    {
        _panel = new ScrollingPanel(Palette.Default_1, CornerRadius, content)
        {
            // The lower corners are hidden below the edge of the screen.
            Place = Place.BottomCentre(-CornerRadius, UsualWidth),
            Top = bar,
            FootSpace = FootSpace(below: 48),
            LeastHeight = () => LowestTop is { } top ? HeightFrom(top) : 0,
            MostHeight = () => HeightFrom(HighestTop),
        };
        _swipe = _panel.Add(new Draggable(() => new(0, _panel.Position.Y - CornerRadius), at => Draw(at.Y))
        {
            Way = towards => towards.Y > 0 && IsOpen ? WayDown : 0,
            Taken = StopMoving,
            GoesOn = GoDown,
        });
        Children.Add(_panel);
        Add(new FitsWindow(Stand));
    }

    /// <summary>The smallest distance between its upper edge and that of the screen.</summary>
    public float HighestTop { get; init; } = 128;

    /// <summary>The height of its upper edge if the content needs less room.</summary>
    public float? LowestTop { get; init; }

    /// <summary>The part at the bottom that doesn't scroll, such as the buttons.</summary>
    public Element Foot { init => _panel.Foot = value; }

    /// <summary>The space between that part and the edge of the screen.</summary>
    public float FootMargin { get; set => _panel.FootSpace = FootSpace(field = value); } = 48;

    /// <summary>The pace for a height, if it isn't that of other panels. The sheet can then be used only when it has arrived.</summary>
    public Func<float, Pace>? PaceOver { private get; init; }

    /// <summary>Whether the screen below can still be used.</summary>
    public bool LetsThrough { init => CoversInput = !value; }

    /// <summary>The part at the top, with the title.</summary>
    protected Element Bar => _panel.Top!;

    /// <summary>The screen that it lies over; null if the scene has no columns.</summary>
    internal ScreenColumn? Column { get; private set; }

    ScreenColumn? IOverScreen.Column => Column;

    /// <summary>
    /// Opens above the screens. With an owner it closes when that is hidden, and stands in the owner's column; without one, in the column
    /// that was pressed last.
    /// </summary>
    public void Open(Element? owner = null)
    {
        Column?.Moved -= Stand;
        Column = owner is null ? ScreenColumn.Pressed : ScreenColumn.Of(owner);
        Column?.Moved += Stand;
        OnOpening();
        OpenIn(OverlayHost.Current.Sheets, owner);
    }

    /// <summary>Called before it moves up, when its column is known.</summary>
    private protected virtual void OnOpening() { }

    protected override void OnDestroyed()
    {
        Column?.Moved -= Stand;
        base.OnDestroyed();
    }

    private protected override string Sound => Sfx.Popup;

    private protected override Tween Enter(Pace pace)
    {
        Stage.Current.LayOut();
        if (PaceOver is null)
            return _panel.MoveTo(0, CornerRadius, pace).From(new(0, _panel.Height));
        _panel.BlocksInput = false;
        return _panel.MoveTo(0, CornerRadius, PaceOver(WayDown)).From(new(0, _panel.Height)).Then(() => _panel.BlocksInput = true);
    }

    /// <summary>After a swipe the sheet goes on at the speed of the finger.</summary>
    private protected override Tween Exit(Pace pace) => _panel.MoveTo(0, _panel.Height,
        _thrown == default ? PaceOver?.Invoke(WayDown) ?? pace : _thrown.Over(_panel.Height - _panel.Position.Y, pace with { Ease = Eases.Settle }));

    private void Stand() => Stand(new Columns(Stage.Current.Canvas.X));

    /// <summary>Places the sheet over its screen, which may be one of two columns. In a scene with only the stadium it is on the left.</summary>
    private void Stand(Columns columns) =>
        Place = !columns.AreTwo || Column is { HasNeighbour: false } ? Place.Fill()
            : Column is null ? columns.PlaceAt(1)
            : columns.PlaceAt(0) with { Position = new(Column.CanvasArea.Left, 0) };

    private float WayDown => _panel.Height - CornerRadius;

    private void Draw(float down)
    {
        _panel.Position = new(0, CornerRadius + down);
        Dim(1 - down / WayDown);
    }

    private void GoDown(Throw thrown)
    {
        _thrown = thrown;
        TurnAway();
        _thrown = default;
        // It stays open if it needs an answer.
        if (IsOpen)
            _swipe.ComeBack();
    }

    private static Insets FootSpace(float below) => new(ListRow.SideMargin, 24, ListRow.SideMargin, below + CornerRadius);

    private static float HeightFrom(float top) => Stage.Current.Canvas.Y - top + CornerRadius;
}
