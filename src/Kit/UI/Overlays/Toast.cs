using System.Numerics;
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Overlays;

/// <summary>
/// A short message that doesn't interrupt the player. It disappears after a moment, or when it is swiped away. Unless it has a button or leads
/// to a page, a press on it goes to the element below:
/// <c>new Toast(Texts.Registration_Saved).Show()</c>
/// </summary>
public sealed class Toast : ButtonBase, IOverScreen
{
    private const float UsualHeight = 144, Side = 32, PictureWidth = 104, Gap = 28, ButtonGap = 16, Travel = 40;
    private const float MessageHeight = 192;
    private const int MostButtonsBeside = 2, MostLines = 2;

    private static readonly TimeSpan _lasting = TimeSpan.FromSeconds(4), _glance = TimeSpan.FromSeconds(0.1);

    private readonly Row _row, _buttons;
    private readonly LocalizedText _title, _detail;
    private readonly Column _content;
    private readonly Draggable _swipe;
    private readonly (TextData Title, TextData Detail) _texts;
    private bool _leaving, _goesOn;
    private Tween? _motion;
    private Routine? _leavingSoon;

    /// <summary>A toast with a title and, if wanted, a second line.</summary>
    public Toast(TextData title, TextData detail = default)
    {
        _texts = (title, detail);
        _title = new LocalizedText(title, TextStyle.Lead);
        _detail = new LocalizedText(detail, TextStyle.Small, Palette.TextDiamond3) { Active = !detail.IsNullOrEmpty };
        Column texts = new() { Gap = 22, Grow = 1, Children = [_title, _detail] };
        _buttons = new Row { Gap = ButtonGap, Active = false };
        _row = new Row { Gap = Gap, Height = UsualHeight, Children = [texts, _buttons] };
        _content = new Column { Place = Place.Top(), Padding = new Insets(Side, 0), Children = [_row] };
        Place = Place.Top();
        Children = [new Ground(this), _content];
        _swipe = Add(new Draggable(() => Position, at => Position = at)
        {
            Way = WayOut,
            Taken = () => _motion?.Kill(),
            GoesOn = FlyOut,
        });
    }

    /// <summary>A chat message below its author's name. It makes no sound, and the next message replaces it at once.</summary>
    public Toast(Element avatar, string name, string words) : this(TextData.Literal(name), TextData.Literal(words))
    {
        IsMessage = true;
        (_title.Style, _detail.Style, _detail.Color, _detail.MaxLines, _detail.SmallestScale) = (TextStyle.Label, TextStyle.Body, Palette.TextDiamond2, MostLines, 1);
        _row.Height = MessageHeight;
        _row.Children.Insert(0, avatar);
    }

    /// <summary>Raised when it starts to disappear, so that others can take its place.</summary>
    public event Action<Toast>? Leaving;

    /// <summary>Stands before the texts, 80 to 104 wide.</summary>
    public Element? Picture
    {
        init
        {
            if (value is not null)
                _row.Children.Insert(0, new Row { Width = PictureWidth, Along = Align.Centre, Children = [value] });
        }
    }

    /// <summary>Lies on the ground, beside the texts.</summary>
    public ToastScene? Scene
    {
        private get;
        init
        {
            field = value;
            if (value is null)
                return;
            (float left, float right) = value.Room;
            _content.Padding = new Insets(Math.Max(Side, left), 0, Math.Max(Side, right), 0);
            Children.Insert(_content.Index, value);
        }
    }

    /// <summary>Whether it stays until the player answers, or taps it if it has no buttons.</summary>
    public bool Stays { get; init; }

    /// <summary>Whether it tells that something can't be done. It has another sound then.</summary>
    public bool IsAlert { get; init; }

    /// <summary>The sound with which it comes; null if the event has made one already.</summary>
    public string? Signal { private get; init; } = Sfx.Toast;

    /// <summary>Whether its buttons are there at the moment.</summary>
    public bool HasButtons { set => _buttons.Active = value; }

    /// <summary>Whether it is a chat message.</summary>
    internal bool IsMessage { get; }

    /// <summary>The one that the player is on.</summary>
    ScreenColumn? IOverScreen.Column => ScreenColumn.InFront;

    /// <summary>Whether it waits for an answer.</summary>
    internal bool Asks => Stays && _buttons.Active;

    /// <summary>Whether the player can't do anything with it.</summary>
    private bool OnlyTells => !Stays && Press is null && !_buttons.Active;

    /// <summary>Adds a small button, which also closes the toast. Three or more buttons get a row of their own.</summary>
    public Toast AddAction(TextData label, Action? press = null, ButtonKind kind = ButtonKind.Secondary)
    {
        _buttons.Active = true;
        _buttons.Children.Add(new Button(label, kind, ButtonSize.Small) { Press = () => Answer(press) });
        if (_buttons.Children.Count <= MostButtonsBeside)
            return this;
        _content.Children.Add(_buttons);
        _content.Padding = new Insets(Side, 0, Side, Side);
        foreach (Element button in _buttons.Children)
            button.Grow = 1;
        return this;
    }

    /// <summary>Shows it at the bottom of the screen, above other toasts.</summary>
    public void Show() => OverlayHost.Current.Toasts.Add(this);

    /// <summary>Closes all toasts, because the player signs out.</summary>
    public static void CloseAll()
    {
        // Waiting toasts are removed first, or they would take the places of those that leave.
        foreach (Toast toast in OverlayHost.Current.FindAll<Toast>(withHidden: true).Reverse().ToArray())
        {
            if (toast.ActiveInTree)
                toast.Close();
            else
                toast.Parent!.Destroy();
        }
    }

    /// <summary>
    /// Closes the toasts that lead to a page, because the next scene doesn't have these pages, or because nothing may lie over the next page.
    /// With <paramref name="onlyPassing"/> it leaves those that wait for an answer.
    /// </summary>
    public static void CloseWays(bool onlyPassing = false)
    {
        foreach (Toast toast in OverlayHost.Current.FindAll<Toast>().Where(toast => toast.Press is not null && !(onlyPassing && toast.Stays)).ToArray())
            toast.Close();
    }

    public void Close()
    {
        bool isSeen = ActiveInTree;
        if (!Leave())
            return;
        if (!isSeen)
        {
            Destroy();
            return;
        }
        Pace pace = Motions.Panel.Leaving;
        _motion = new TweenSequence().Join(this.MoveBy(0, Travel, pace)).Join(this.FadeTo(0, pace)).Then(Destroy);
    }

    /// <summary>Whether another toast has the same texts. This one is then shown anew in its place.</summary>
    internal bool Renew(Toast other)
    {
        if (_leaving || !OnlyTells || !other.OnlyTells || other._texts != _texts)
            return false;
        if (ActiveInTree)
            Begin();
        return true;
    }

    /// <summary>Takes the place of the previous chat message, if that is still visible.</summary>
    internal bool TakePlaceOf(Toast other)
    {
        if (!IsMessage || !other.IsMessage || other._leaving)
            return false;
        _goesOn = true;
        other.Parent!.Children = [this];
        return true;
    }

    public override void PointerClick(PointerEvent pointer)
    {
        base.PointerClick(pointer);
        if (!HasListeners)
            return;
        if (!OnlyTells)
        {
            Answer(press: null);
            return;
        }
        Close();
        Stage.Current.Input.PassOn(pointer);
    }

    /// <summary>A press runs its action or closes it, unless it waits for one of its buttons.</summary>
    protected override bool HasListeners => base.HasListeners || !Stays || _buttons.Children.Count == 0;

    protected override bool IsPicture => Scene is { IsGround: true };

    protected override Vector2 MeasureContent(float width) => _content.Measure(width);

    protected override void OnStarted()
    {
        base.OnStarted();
        if (Stays && !_buttons.Active)
            _row.Children.Add(new Icon(MaterialIconKind.Close, Palette.TextDiamond2, 48));
        if (Press is not null)
            _row.Children.Add(new Icon(MaterialIconKind.ChevronRight, Palette.TextDiamond4));
        if (!_leaving)
            Begin();
    }

    protected override void OnPressing()
    {
        if (!OnlyTells)
            base.OnPressing();
    }

    private void Begin()
    {
        if (!IsMessage)
            this.PlaySfx(IsAlert ? Sfx.Error : Signal);
        _motion?.Kill();
        if (!_goesOn)
            _motion = new TweenSequence().Join(this.MoveTo(0, 0, Motions.Panel).From(new(0, Travel))).Join(this.FadeTo(1, Motions.Panel).From(0));
        _leavingSoon?.Stop();
        _leavingSoon = Stays ? null : Run(Last());
    }

    private bool Leave()
    {
        if (_leaving || !Exists)
            return false;
        _leaving = true;
        BlocksInput = false;
        Remove(_swipe);
        _motion?.Kill();
        Guard.Raise(Leaving, this);
        return true;
    }

    /// <summary>Goes on at the speed of the finger until it is out of the window.</summary>
    private void FlyOut(Throw thrown)
    {
        if (!Leave())
            return;
        BringToFront();
        Vector2 window = Stage.Current.Canvas;
        float way = thrown.Towards.X > 0 ? window.X - CanvasArea.Left : thrown.Towards.X < 0 ? CanvasArea.Right : window.Y - CanvasArea.Top;
        Pace pace = new(Math.Min(Motions.Panel.Seconds, way / Math.Max(1, thrown.Speed)), Eases.Linear);
        _motion = this.MoveBy(thrown.Towards.X * way, thrown.Towards.Y * way, pace).Then(Destroy);
    }

    /// <summary>How far it can be dragged in a direction. It can't be dragged up, where other toasts are.</summary>
    private float WayOut(Vector2 towards) => towards.Y < 0 ? 0 : towards.Y > 0 ? Height : Width;

    /// <summary>
    /// Closes it after a while. The time stands still while nobody can read it, and while the player keeps the pointer on it; a pointer that hasn't
    /// moved doesn't count.
    /// </summary>
    private IEnumerator<Wait> Last()
    {
        Vector2 resting = Stage.Current.Input.Pointer;
        for (TimeSpan left = _lasting; left > TimeSpan.Zero;)
        {
            yield return Wait.RealTime(_glance);
            Vector2 pointer = Stage.Current.Input.Pointer;
            if (OverlayHost.ShowsToasts && (pointer == resting || !Contains(pointer)))
                left -= _glance;
        }
        Close();
    }

    private void Answer(Action? press)
    {
        if (_leaving)
            return;
        Close();
        if (press is not null)
            Guard.Call(press);
    }

    /// <summary>The ground of the toast, with its shadow and the colour of the touch.</summary>
    private sealed class Ground : Box
    {
        private readonly Toast _toast;

        public Ground(Toast toast) : base(Palette.Default_2, radius: 16)
        {
            _toast = toast;
            Place = Place.Fill();
            Shadow = Shadows.Passing;
        }

        protected override void Draw(SKCanvas canvas)
        {
            base.Draw(canvas);
            if (!_toast.IsPicture)
                _toast.DrawTouch(canvas);
        }
    }
}
