using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>A small panel that opens beside the pressed element: <c>new FloatingPanel(emoji, 1000).Open(message)</c></summary>
public class FloatingPanel : Modal
{
    private const float Distance = 24, Margin = 40;

    private readonly Element _content;
    private readonly Box _panel;
    private readonly float _width;
    private readonly Pace _pace;
    private Element? _beside;

    /// <summary>The panel appears quickly unless another pace is given.</summary>
    public FloatingPanel(Element content, float width, Pace? pace = null) : base(Color.Clear)
    {
        (_content, _width, _pace) = (content, width, pace ?? Motions.Quick);
        content.Place = Place.Fill();
        _panel = new Box(Palette.Default_2, radius: 16) { Shadow = Shadows.Passing, CatchesInput = true, Children = [content] };
        Children.Add(_panel);
        Add(new FitsWindow(_ => Stand()));
    }

    /// <summary>
    /// Whether the rest of the screen can still be used: a press there works as usual and closes the panel, and lists can be scrolled. A press on
    /// the element beside it is left to that.
    /// </summary>
    public bool LetsThrough { get; init => CoversInput = !(field = value); }

    /// <summary>Whether its right edge is in line with that of the element, and not the left one.</summary>
    public bool AtRight { get; init; }

    /// <summary>Opens below an element, or above it if there is more room. It closes when that element is hidden.</summary>
    public void Open(Element beside)
    {
        _beside = beside;
        OpenIn(OverlayHost.Current.Menus, beside);
        OnOpened();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (LetsThrough)
            Stage.Current.Input.Pressing += CloseByPress;
    }

    protected override void OnDisabled()
    {
        Stage.Current.Input.Pressing -= CloseByPress;
        base.OnDisabled();
    }

    /// <summary>Called when the panel has got its place.</summary>
    private protected virtual void OnOpened() { }

    private protected override Element? FirstForKeys => _content;

    private protected override Tween Enter(Pace pace) => _panel.FadeTo(1, _pace).From(0);

    private protected override Tween Exit(Pace pace) => _panel.FadeTo(0, _pace.Leaving);

    /// <summary>Places it beside the element, which stands elsewhere when the window has another size.</summary>
    private void Stand()
    {
        Stage stage = Stage.Current;
        stage.LayOut();
        Area anchor = _beside!.CanvasArea;
        float lowest = stage.Canvas.Y - Margin, wanted = _content.Measure(_width).Y;
        // Beside a row of a list it stays inside the list, so that it doesn't cover a text field below, for example.
        Area room = LetsThrough && _beside.FindAbove<ScrollView>() is { } list ? list.CanvasArea : new(0, Margin, 0, lowest);
        float below = room.Bottom - anchor.Bottom - Distance, above = anchor.Top - Distance - room.Top;
        bool opensDown = wanted <= below || below >= above;
        // Content that can't scroll may cover the element if there isn't enough room.
        float height = _content is ScrollView ? Math.Min(wanted, opensDown ? below : above) : wanted;
        float top = opensDown ? anchor.Bottom + Distance : anchor.Top - Distance - height;
        float left = AtRight ? anchor.Right - _width : anchor.Left;
        _panel.Place = Place.At(
            Math.Clamp(left, Margin, Math.Max(Margin, stage.Canvas.X - Margin - _width)), Math.Clamp(top, Margin, Math.Max(Margin, lowest - height)), _width, height);
    }

    private void CloseByPress(Element pressed)
    {
        // A press on something above the panel leaves it open, because the panel has opened that.
        bool isAbove = pressed.FindAbove<Modal>() is { } modal && modal.LiesAbove(this);
        if (!Holds(pressed) && !isAbove && _beside?.Holds(pressed) != true)
            Close();
    }
}
