using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>A panel that a round button of a header opens below itself, over the dimmed screen. A cross takes the button's place meanwhile.</summary>
public sealed class ButtonPanel : Modal
{
    private const float CrossSize = 96, Distance = 24, Margin = 32, CornerRadius = 24;

    private readonly Element _content, _place, _cross;
    private readonly Box _panel;
    private readonly float _width;
    private Element? _button;
    private Element[] _covered = [];

    public ButtonPanel(Element content, float width) : base(Palette.Shade)
    {
        (_content, _width) = (content, width);
        content.Place = Place.Fill();
        _panel = new Box(Palette.Default_2, CornerRadius) { Place = Place.Fill(), Shadow = Shadows.Popup, CatchesInput = true, Children = [content] };
        _place = new Element { Children = [_panel] };
        _cross = new Cross { Press = Close };
        Children.Add(_place);
        Children.Add(_cross);
        Add(new FitsWindow(_ => Stand()));
    }

    /// <summary>Opens below a button. It closes when the button disappears.</summary>
    public void Open(Element button)
    {
        _button = button;
        // Only the button's contents are hidden, as they may be larger than the cross. The button stays, and gets the keyboard focus back.
        _covered = [.. button.Children];
        foreach (Element shown in _covered)
            shown.Opacity = 0;
        OpenIn(OverlayHost.Current.Menus, button);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // A quick second press is still meant for the button, even if it slips aside.
        _cross.BlocksInput = false;
        After(InputState.DoublePressTime, () => _cross.BlocksInput = true);
    }

    protected override void OnDestroyed()
    {
        foreach (Element shown in _covered)
            shown.Opacity = 1;
        base.OnDestroyed();
    }

    private protected override Element? FirstForKeys => _content;

    private protected override Tween Enter(Pace pace) =>
        new TweenSequence().Join(_panel.FadeTo(1, pace).From(0)).Join(_panel.MoveTo(0, 0, pace).From(new(0, -Distance)));

    private protected override Tween Exit(Pace pace) => _panel.FadeTo(0, pace);

    /// <summary>Places it below the button, which stands elsewhere when the window has another size.</summary>
    private void Stand()
    {
        Stage stage = Stage.Current;
        stage.LayOut();
        Area at = _button!.CanvasArea;
        float left = Math.Clamp(at.Left, 0, stage.Canvas.X - _width - Margin), top = at.Top + CrossSize + Distance;
        _place.Place = Place.At(left, top, _width, Math.Min(_content.Measure(_width).Y, stage.Canvas.Y - top - Margin));
        _cross.Place = Place.At(at.Left, at.Top, CrossSize, CrossSize);
    }

    private sealed class Cross : ButtonBase, IHasTip
    {
        private const float IconSize = 48;

        public Cross()
        {
            Name = nameof(MaterialIconKind.Close);
            Sound = Sfx.Back;
            Children = [new Icon(MaterialIconKind.Close, Palette.TextDiamond1) { Place = Place.Centre(IconSize, IconSize) }];
        }

        public TextData Tip => Texts.Button_Close;

        protected override Outline Outline => new(new Area(0, 0, Width, Height), CrossSize / 2);

        protected override void DrawGround(SKCanvas canvas) => canvas.DrawCircle(Width / 2, Height / 2, CrossSize / 2, Brush.Fill(Palette.ButtonIdle));
    }
}
