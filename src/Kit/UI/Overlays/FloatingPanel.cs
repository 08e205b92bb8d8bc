using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>Something small that opens beside what was pressed: <c>new FloatingPanel(emoji, 1000).Open(message)</c></summary>
public class FloatingPanel : Modal
{
    private const float Distance = 24, Margin = 40;

    private readonly Element _content;
    private readonly Box _panel;
    private readonly float _width;
    private readonly Pace _pace;
    private Element? _beside;

    /// <summary>It appears quickly unless given another pace.</summary>
    public FloatingPanel(Element content, float width, Pace? pace = null) : base(Color.Clear)
    {
        (_content, _width, _pace) = (content, width, pace ?? Motions.Quick);
        content.Place = Place.Fill();
        _panel = new Box(Palette.Default_2, radius: 16) { Shadow = Shadows.Passing, CatchesInput = true, Children = [content] };
        Children.Add(_panel);
    }

    /// <summary>
    /// Whether what lies beside it stays in reach: a press there closes it and does what it says, and a drag scrolls. What it stands
    /// beside leaves it open, and may call <see cref="PressAgain"/>.
    /// </summary>
    public bool LetsThrough { get; init => CoversInput = !(field = value); }

    /// <summary>Whether its right edge stands below that of the thing, and not the left one.</summary>
    public bool AtRight { get; init; }

    /// <summary>Opens it below an element, or above it where there is more room. It closes when that element hides.</summary>
    public void Open(Element beside)
    {
        Stage stage = Stage.Current;
        stage.LayOut();
        _beside = beside;
        Area anchor = beside.CanvasArea;
        float lowest = stage.Canvas.Y - Margin, wanted = _content.Measure(_width).Y;
        // What stands around a list, such as a field below it, isn't to be covered either.
        Area room = LetsThrough && beside.FindAbove<ScrollView>() is { } list ? list.CanvasArea : new(0, Margin, 0, lowest);
        float below = room.Bottom - anchor.Bottom - Distance, above = anchor.Top - Distance - room.Top;
        bool opensDown = wanted <= below || below >= above;
        // What can't scroll lies over the thing where there is no room beside it.
        float height = _content is ScrollView ? Math.Min(wanted, opensDown ? below : above) : wanted;
        float top = opensDown ? anchor.Bottom + Distance : anchor.Top - Distance - height;
        float left = AtRight ? anchor.Right - _width : anchor.Left;
        _panel.Place = Place.At(
            Math.Clamp(left, Margin, Math.Max(Margin, stage.Canvas.X - Margin - _width)), Math.Clamp(top, Margin, Math.Max(Margin, lowest - height)), _width, height);
        OpenIn(OverlayHost.Current.Menus, beside);
        OnOpened();
    }

    /// <summary>What it stands beside was pressed once more. The second press of whoever has just opened it isn't meant so.</summary>
    public void PressAgain()
    {
        if (!IsNew)
            Close();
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

    /// <summary>Called when it stands in its place.</summary>
    private protected virtual void OnOpened() { }

    private protected override Tween Enter(Pace pace) => _panel.FadeTo(1, _pace).From(0);

    private protected override Tween Exit(Pace pace) => _panel.FadeTo(0, _pace.Leaving);

    private void CloseByPress(Element pressed)
    {
        // What lies over it has come from it.
        bool isAbove = pressed.FindAbove<Modal>() is { } modal && modal.LiesAbove(this);
        if (!Holds(pressed) && !isAbove && _beside?.Holds(pressed) != true)
            Close();
    }
}
