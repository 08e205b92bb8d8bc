using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Behaviours;
using Zarn.UI.Sounds;

namespace Zarn.UI.Buttons;

/// <summary>
/// The common part of everything that can be pressed: it is large enough for a finger, makes a sound, and reacts to pointer, press and
/// keyboard focus. A derived class draws its ground and defines its outline.
/// </summary>
public abstract class ButtonBase : Pressable
{
    private const float SmallestSide = 72, UsualRadius = 16;
    /// <summary>The opacity that makes white as faint as the texts of disabled buttons, in both looks.</summary>
    private const float Faded = 0.45f;
    private const float PointedTouch = 0.5f, RingWidth = 4, UsualRingDistance = 8;

    private Tween? _answering;
    private Vector2 _goal;
    private bool _isSeen;

    protected ButtonBase() => Least = new(SmallestSide);

    /// <summary>The sound of a press.</summary>
    public string Sound { get; init; } = Sfx.Click;

    /// <summary>The object that it shows. A list reuses its rows, so the button needn't always show the same one.</summary>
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

    /// <summary>Whether it has opened the page that stands beside its screen. It is outlined then.</summary>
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

    /// <summary>Whether it can be outlined so: rows, tiles, panels and cards can, plain buttons can't.</summary>
    protected internal virtual bool IsThing => false;

    /// <summary>Whether its screen stands beside the one that the player uses. Nothing is orange there.</summary>
    protected bool IsAside => FindAbove<ILightsThings>() is { IsAside: true };

    /// <summary>How far it is pressed down, from 0 to 1.</summary>
    protected float Sunk => Answer.X;

    /// <summary>The area that changes colour when touched, and that the focus ring goes around.</summary>
    protected virtual Outline Outline => new(new Area(0, 0, Width, Height), UsualRadius);

    /// <summary>The outline for the screen column, which draws the line around the button.</summary>
    internal Outline Shape => Outline;

    /// <summary>The distance of the focus ring from the outline. Below 0 the ring is inside, where neighbours leave no room.</summary>
    protected virtual float RingDistance => UsualRingDistance;

    /// <summary>The strength of <see cref="Touch"/> while it is pressed; 0 if the ground itself changes colour.</summary>
    protected virtual float PressedTouch => 1;

    /// <summary>The colour that covers it when touched. Overridden where the usual colour would be invisible.</summary>
    protected virtual Color Touch => Palette.Touch.GetColor();

    /// <summary>Whether a picture fills it, so that the colour of the touch must be drawn over its children.</summary>
    protected virtual bool IsPicture => false;

    /// <summary>Whether it becomes transparent when disabled, because it has colours that don't turn grey.</summary>
    protected virtual bool FadesWhenOff => IsPicture;

    protected override float StateOpacity => FadesWhenOff && State == ControlState.Disabled ? Faded : 1;

    /// <summary>How far it is pressed down, and how strong the colour of the touch is.</summary>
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
        // A player who points at one thing may soon want the tip of another.
        Tooltips.Prepare();
        base.PointedAt(isPointedAt);
    }

    public override void PointerClick(PointerEvent pointer)
    {
        // After a long press with an action of its own there is no click.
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

    /// <summary>Draws the line that shows <see cref="IsLit"/>, between these edges.</summary>
    protected internal virtual void DrawLight(SKCanvas canvas, float left, float right)
    {
        const float distance = UsualRingDistance + RingWidth / 2;
        float radius = Outline.Radius + distance;
        left = Math.Max(left + RingWidth, -distance);
        canvas.DrawRoundRect(left, -distance, Math.Min(right - RingWidth, Width + distance) - left, Height + 2 * distance, radius, radius, Brush.Stroke(Palette.Light, RingWidth));
    }

    /// <summary>Draws the ground. The colour of the touch is drawn next, then the children.</summary>
    protected virtual void DrawGround(SKCanvas canvas) { }

    /// <summary>Draws the colour of the touch in its present strength.</summary>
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

    /// <summary>Called at every change of <see cref="Sunk"/> or of the strength of the touch.</summary>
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

    /// <summary>Called when <see cref="IsAside"/> has changed.</summary>
    internal void OnAsideChanged() => OnStateChanged();

    private void AnswerHand()
    {
        bool isPressed = State == ControlState.Pressed && Reacts;
        Vector2 goal = isPressed ? new(1, PressedTouch) : new(0, IsPointedAt ? PointedTouch : 0);
        // A button that appears under the pointer shows its state at once, without an animation.
        if (!_isSeen)
        {
            _answering?.Kill();
            Answer = _goal = goal;
            return;
        }
        // Even a short press is animated to its end.
        bool isSinking = _goal.X > 0 && _answering is { IsPlaying: true };
        if (goal == _goal || isSinking)
            return;
        _goal = goal;
        _answering?.Kill();
        _answering = this.Animate(() => Answer, value => Answer = value, goal, Motions.Press).Then(AnswerHand);
    }
}

/// <summary>The outline of a button, in its own units.</summary>
public readonly record struct Outline(Area Area, float Radius);
