using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// Says something without stopping the player. It goes after a moment, or when it is swiped up:
/// <c>new Toast(Texts.Registration_Saved).Show()</c>
/// </summary>
public sealed class Toast : ButtonBase, IPointerDrag
{
    private const float UsualHeight = 144, Side = 32, PictureWidth = 104, Gap = 28, ButtonGap = 16, Travel = 40;
    private const float SwipeDistance = 60;
    private const int MostButtonsBeside = 2;

    private static readonly TimeSpan _lasting = TimeSpan.FromSeconds(4);

    private readonly Row _row, _buttons;
    private readonly Column _content;
    private bool _leaving;

    /// <summary>What happened, and one more line about it.</summary>
    public Toast(TextData title, TextData detail = default)
    {
        Column texts = new() { Gap = 22, Grow = 1, Children = [new LocalizedText(title, TextStyle.Lead)] };
        if (!detail.IsNullOrEmpty) texts.Children.Add(new LocalizedText(detail, TextStyle.Small, Palette.TextDiamond3));
        _buttons = new Row { Gap = ButtonGap, Active = false };
        _row = new Row { Gap = Gap, Height = UsualHeight, Children = [texts, _buttons] };
        _content = new Column { Place = Place.Top(), Padding = new Insets(Side, 0), Children = [_row] };
        Place = Place.Top();
        Children = [new Ground(this), _content];
    }

    /// <summary>Raised when it is gone and leaves its place to the next.</summary>
    internal event Action? Left;

    /// <summary>What stands before the texts, 80 to 104 wide.</summary>
    public Element Picture
    {
        init => _row.Children.Insert(0, new Row { Width = PictureWidth, Along = Align.Centre, Children = [value] });
    }

    /// <summary>Whether it waits for the player: for an answer, or for a tap where it asks nothing.</summary>
    public bool Stays { get; init; }

    /// <summary>Adds a small button; a press does what it says and ends the toast. From the third on they have a row of their own.</summary>
    public Toast AddAction(TextData label, Action? press = null, ButtonKind kind = ButtonKind.Secondary)
    {
        _buttons.Active = true;
        _buttons.Children.Add(new Button(label, kind, ButtonSize.Small) { Press = () => Answer(press) });
        if (_buttons.Children.Count <= MostButtonsBeside) return this;
        _content.Children.Add(_buttons);
        _content.Padding = new Insets(Side, 0, Side, Side);
        foreach (Element button in _buttons.Children) button.Grow = 1;
        return this;
    }

    /// <summary>Shows it below the header, under those that are there, or above the bar at the foot where the top must stay in sight.</summary>
    public void Show(bool atFoot = false) => (atFoot ? OverlayHost.Current.FootToasts : OverlayHost.Current.Toasts).Add(this);

    /// <summary>Takes all of them away, because the player leaves whom they were for.</summary>
    public static void CloseAll()
    {
        // Those that wait go first, or they would take the places of those that leave.
        foreach (Toast toast in OverlayHost.Current.FindAll<Toast>(withHidden: true).Reverse().ToArray())
        {
            if (toast.Active) toast.Close();
            else toast.Destroy();
        }
    }

    /// <summary>Takes it away.</summary>
    public void Close()
    {
        if (_leaving || !Exists) return;
        _leaving = true;
        BlocksInput = false;
        Pace pace = Motions.Panel.Leaving;
        this.MoveTo(0, -Travel, pace);
        this.FadeTo(0, pace).Then(Destroy);
    }

    /// <inheritdoc/>
    public override void PointerClick(PointerEvent pointer)
    {
        base.PointerClick(pointer);
        if (HasListeners) Close();
    }

    /// <summary>A press does what it says or takes it away, unless it waits for an answer.</summary>
    protected override bool HasListeners => base.HasListeners || !Stays || _buttons.Children.Count == 0;

    /// <inheritdoc/>
    public bool TakesDrag(Vector2 direction) => direction.Y < -Math.Abs(direction.X);

    /// <inheritdoc/>
    public void BeginDrag(PointerEvent pointer) { }

    /// <inheritdoc/>
    public void Drag(PointerEvent pointer) => Position = new(0, Math.Min(0, pointer.Position.Y - pointer.PressPosition.Y));

    /// <inheritdoc/>
    public void EndDrag(PointerEvent pointer)
    {
        if (Position.Y <= -SwipeDistance) Close();
        else this.MoveTo(0, 0, Motions.Quick);
    }

    /// <inheritdoc/>
    protected override Vector2 MeasureContent(float width) => _content.Measure(width);

    /// <inheritdoc/>
    protected override void OnStarted()
    {
        base.OnStarted();
        if (Stays && !_buttons.Active) _row.Children.Add(new Icon(MaterialIconKind.Close, Palette.TextDiamond2, 48));
        if (Press is not null) _row.Children.Add(new Icon(MaterialIconKind.ChevronRight, Palette.TextDiamond4));
        this.PlaySfx(Sfx.Toast);
        this.MoveTo(0, 0, Motions.Panel).From(new(0, -Travel));
        this.FadeTo(1, Motions.Panel).From(0);
        if (!Stays) After(_lasting, Close);
    }

    /// <inheritdoc/>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Guard.Raise(Left);
    }

    private void Answer(Action? press)
    {
        if (_leaving) return;
        Close();
        if (press is not null) Guard.Call(press);
    }

    /// <summary>Its ground has a shadow, and the touch lies on it.</summary>
    private sealed class Ground : Box
    {
        private readonly Toast _toast;

        public Ground(Toast toast) : base(Palette.Default_2, radius: 16)
        {
            _toast = toast;
            Place = Place.Fill();
            Shadow = new Shadow(16, 40, Color.Rgb(0).Fade(0.4f));
        }

        protected override void Draw(SKCanvas canvas)
        {
            base.Draw(canvas);
            _toast.DrawTouch(canvas);
        }
    }
}
