using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Behaviours;
using Zarn.UI.Sounds;

namespace Zarn.UI.Buttons;

/// <summary>
/// What everything to press has in common, in this one place: it is large enough for a finger, it can be heard, and it answers
/// pointer, press and keyboard. A derived class draws its ground and says what outline it has.
/// </summary>
public abstract class ButtonBase : Pressable
{
    private const float SmallestSide = 72, UsualRadius = 16;
    /// <summary>Makes white as quiet as the texts of disabled buttons, by day and by night.</summary>
    private const float Faded = 0.45f;
    private const float PointedTouch = 0.5f, RingWidth = 4, UsualRingDistance = 8;

    private Tween? _answering;
    private Vector2 _goal;
    private bool _isSeen;

    protected ButtonBase() => Least = new(SmallestSide);

    /// <summary>What the player hears at a press.</summary>
    public string Sound { get; init; } = Sfx.Click;

    /// <summary>What it stands for, where a list shows one thing after the other in it.</summary>
    public object? Subject
    {
        get;
        set
        {
            if (Equals(field, value))
                return;
            field = value;
            FindAbove<ILightsThings>()?.Recognise(this);
        }
    }

    /// <summary>Whether the page that stands beside its screen came from it.</summary>
    public bool IsLit
    {
        get;
        internal set
        {
            if (field == value)
                return;
            field = value;
            OnLitChanged();
        }
    }

    /// <summary>Whether it is a thing that can be lit so: a row, a tile, a panel, a card. Mere buttons are not.</summary>
    protected internal virtual bool IsThing => false;

    /// <summary>Whether it is on a screen that stands beside the one that the player is on. Nothing is orange there.</summary>
    protected bool IsAside => FindAbove<ILightsThings>() is { IsAside: true };

    /// <summary>How far it is pressed down, from 0 to 1.</summary>
    protected float Sunk => Answer.X;

    /// <summary>Where the touch lies, and what the ring of the keyboard goes around.</summary>
    protected virtual Outline Outline => new(new Area(0, 0, Width, Height), UsualRadius);

    /// <summary>The same for those who light it.</summary>
    internal Outline Shape => Outline;

    /// <summary>How far outside the outline the ring stands; below 0 it stands inside, where neighbours leave no room.</summary>
    protected virtual float RingDistance => UsualRingDistance;

    /// <summary>How much of the touch lies on it while it is pressed; 0 where the ground itself changes.</summary>
    protected virtual float PressedTouch => 1;

    /// <summary>What lies on it then, where the usual colour wouldn't be seen.</summary>
    protected virtual Color Touch => Palette.Touch.GetColor();

    /// <summary>Whether it is a picture from edge to edge, so that the touch must lie over it.</summary>
    protected virtual bool IsPicture => false;

    /// <summary>Whether it fades while it is out of use, because it has colours of its own in place of those that turn grey.</summary>
    protected virtual bool FadesWhenOff => IsPicture;

    protected override float StateOpacity => FadesWhenOff && State == ControlState.Disabled ? Faded : 1;

    /// <summary>How far it is pressed down, and how much of the touch lies on it.</summary>
    private Vector2 Answer
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            OnSinking();
        }
    }

    public override void PointedAt(bool isPointedAt)
    {
        // Who points at things may want to know more about them.
        Tooltips.Prepare();
        base.PointedAt(isPointedAt);
    }

    public override void PointerClick(PointerEvent pointer)
    {
        // A long press that means something of its own is no click besides.
        if (!pointer.Held || Get<LongPress>() is null)
            base.PointerClick(pointer);
    }

    public override void DrawFocus(SKCanvas canvas)
    {
        (Area area, float radius) = Outline;
        float distance = RingDistance < 0 ? RingDistance - RingWidth / 2 : RingDistance + RingWidth / 2;
        float round = Math.Max(0, radius + distance);
        canvas.DrawRoundRect(area.Left - distance, area.Top - distance, area.Width + 2 * distance, area.Height + 2 * distance, round, round,
            Brush.Stroke(NightLook.ColorOn(this, Palette.TextDiamond1), RingWidth));
    }

    /// <summary>Called when <see cref="IsLit"/> has changed.</summary>
    protected virtual void OnLitChanged() => Redraw();

    /// <summary>Draws the line around it that says so, between these edges.</summary>
    protected internal virtual void DrawLight(SKCanvas canvas, float left, float right)
    {
        const float distance = UsualRingDistance + RingWidth / 2;
        float radius = Outline.Radius + distance;
        left = Math.Max(left + RingWidth, -distance);
        canvas.DrawRoundRect(left, -distance, Math.Min(right - RingWidth, Width + distance) - left, Height + 2 * distance, radius, radius, Brush.Stroke(Palette.Light, RingWidth));
    }

    /// <summary>Draws what it stands on; the touch follows, and then its children.</summary>
    protected virtual void DrawGround(SKCanvas canvas) { }

    /// <summary>Draws the touch, as strong as it is at the moment.</summary>
    protected virtual void DrawTouch(SKCanvas canvas)
    {
        if (Answer.Y <= 0)
            return;
        (Area area, float radius) = Outline;
        canvas.DrawRoundRect(area.Left, area.Top, area.Width, area.Height, radius, radius, Brush.Fill(Touch.Fade(Answer.Y)));
    }

    protected sealed override void Draw(SKCanvas canvas)
    {
        _isSeen = true;
        DrawGround(canvas);
        if (!IsPicture)
            DrawTouch(canvas);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (IsPicture)
            DrawTouch(canvas);
    }

    /// <summary>Called at every change of <see cref="Sunk"/> or the touch.</summary>
    protected virtual void OnSinking() => Redraw();

    protected override bool MayBeDragged => IsThing && FindAbove<ScrollView>() is not null;

    protected override void OnPressing()
    {
        if (Reacts)
            this.PlaySfx(Sound);
    }

    protected override void OnStateChanged()
    {
        AnswerHand();
        base.OnStateChanged();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _isSeen = false;
        OnStateChanged();
    }

    /// <summary>Tells it that <see cref="IsAside"/> has changed.</summary>
    internal void OnAsideChanged() => OnStateChanged();

    private void AnswerHand()
    {
        bool isPressed = State == ControlState.Pressed && Reacts;
        Vector2 goal = isPressed ? new(1, PressedTouch) : new(0, IsPointedAt ? PointedTouch : 0);
        // What takes the place of another under the hand, or comes into sight, shows at once how things are.
        if (!_isSeen)
        {
            _answering?.Kill();
            Answer = _goal = goal;
            return;
        }
        // A press is seen to its end, however short it was.
        bool isSinking = _goal.X > 0 && _answering is { IsPlaying: true };
        if (goal == _goal || isSinking)
            return;
        _goal = goal;
        _answering?.Kill();
        _answering = this.Animate(() => Answer, value => Answer = value, goal, Motions.Press).Then(AnswerHand);
    }
}

/// <summary>The outline of something to press, in its own units.</summary>
public readonly record struct Outline(Area Area, float Radius);
