using Material.Icons;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// A panel from below, as high as its content; what doesn't fit is scrolled. The hand can draw it down again:
/// <c>new Sheet(Texts.Notifications_Title, rows).Open(this)</c>
/// </summary>
public class Sheet : Modal, IOverScreen
{
    private const float UsualWidth = 1080, BarHeight = 144, CornerRadius = 24;

    private readonly ScrollingPanel _panel;
    private readonly Draggable _swipe;
    private Throw _thrown;

    /// <summary>With a title and a cross that closes it.</summary>
    public Sheet(TextData title, Element content) : this(new Element { Height = BarHeight }, content) => _panel.Top!.Children =
    [
        new IconButton(MaterialIconKind.Close) { Place = Place.Left(24), Press = Close },
        new LocalizedText(title, TextStyle.Title) { Place = Place.Fill(120, 0, ListRow.SideMargin, 0) },
    ];

    /// <summary>With tabs or something else at its upper edge in place of a title.</summary>
    public Sheet(Element bar, Element content, bool shade = true) : base(shade ? Palette.Shade : Color.Clear)
    {
        _panel = new ScrollingPanel(Palette.Default_1, CornerRadius, content)
        {
            // The lower corners lie below the edge of the screen.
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

    /// <summary>How near its upper edge may come to that of the screen.</summary>
    public float HighestTop { get; init; } = 128;

    /// <summary>Where its upper edge is although the content is lower than that.</summary>
    public float? LowestTop { get; init; }

    /// <summary>What stays at its foot while the content scrolls, such as the buttons.</summary>
    public Element Foot { init => _panel.Foot = value; }

    /// <summary>How far that stands above the edge of the screen.</summary>
    public float FootMargin { get; set => _panel.FootSpace = FootSpace(field = value); } = 48;

    /// <summary>How it comes up and goes down over its height, where it isn't as other panels do. Then it hears the hand only when it has arrived.</summary>
    public Func<float, Pace>? PaceOver { private get; init; }

    /// <summary>Whether the screen below it stays in reach.</summary>
    public bool LetsThrough { init => CoversInput = !value; }

    /// <summary>What stands at its upper edge.</summary>
    protected Element Bar => _panel.Top!;

    /// <summary>The screen that it lies over; none where the scene has no columns.</summary>
    internal ScreenColumn? Column { get; private set; }

    ScreenColumn? IOverScreen.Column => Column;

    /// <summary>Shows it above the screens. With an owner it closes when that hides, and stands in that one's column; else in the one that was pressed last.</summary>
    public void Open(Element? owner = null)
    {
        Column?.Moved -= Stand;
        Column = owner is null ? ScreenColumn.Pressed : ScreenColumn.Of(owner);
        Column?.Moved += Stand;
        OnOpening();
        OpenIn(OverlayHost.Current.Sheets, owner);
    }

    /// <summary>Called before it comes up; where is known already.</summary>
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

    /// <summary>From under the hand it goes on as fast as that was.</summary>
    private protected override Tween Exit(Pace pace) => _panel.MoveTo(0, _panel.Height,
        _thrown == default ? PaceOver?.Invoke(WayDown) ?? pace : _thrown.Over(_panel.Height - _panel.Position.Y, pace with { Ease = Eases.Settle }));

    private void Stand() => Stand(new Columns(Stage.Current.Canvas.X));

    /// <summary>At the foot of its screen, which may be one of two. Before the stadium alone it stands at the left.</summary>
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
        // It may wait for an answer.
        if (IsOpen)
            _swipe.ComeBack();
    }

    private static Insets FootSpace(float below) => new(ListRow.SideMargin, 24, ListRow.SideMargin, below + CornerRadius);

    private static float HeightFrom(float top) => Stage.Current.Canvas.Y - top + CornerRadius;
}
