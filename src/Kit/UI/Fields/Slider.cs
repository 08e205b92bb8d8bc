/*
 * Turns a press, a drag or an arrow key into a number between two limits, and draws a track with a
 * handle at the matching place. Pointer input arrives through Follow and keys through KeyDown;
 * both assign Value, which clamps, redraws and raises Changed only if the number differs. The
 * handle's place is not stored: drawing and the touch outline derive it from the value and the
 * current width.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.UI.Fields;

/// <summary>Lets the player set a value by dragging the handle, by pressing on the track, or with the arrow keys.</summary>
public sealed class Slider : ButtonBase, IPointerDrag
{
    private const float TouchHeight = 72, TrackHeight = 12, HandleRadius = 28, EdgeWidth = 4;
    private const int Steps = 20;
    private const float MarkWidth = 4, MarkHeight = 20, MarkDistance = 10;

    private readonly float _minimum, _maximum;
    private float _value;

    public Slider(float value = 0, float minimum = 0, float maximum = 1)
    {
        (_minimum, _maximum) = (minimum, maximum);
        // Math.Clamp throws if the minimum is above the maximum, so the limits must come in order;
        // equal ones are allowed.
        _value = Math.Clamp(value, minimum, maximum);
        Place = Place.Top(height: TouchHeight);
    }

    /// <summary>Raised with the new value at every change.</summary>
    public event Action<float>? Changed;

    /// <summary>The value, between the limits. Use <see cref="SetValueWithoutNotify"/> to set it without raising the event.</summary>
    public float Value
    {
        get => _value;
        set
        {
            float before = _value;
            SetValueWithoutNotify(value);
            // Compared after clamping, so pushing on at a limit raises nothing.
            if (_value != before)
                Guard.Raise(Changed, _value);
        }
    }

    protected override bool HasListeners => true;

    protected override Outline Outline => new(new Area(HandleAt - HandleRadius, Height / 2 - HandleRadius, HandleAt + HandleRadius, Height / 2 + HandleRadius), HandleRadius);

    /// <summary>
    /// The handle's centre, kept one radius from both ends so that the circle stays inside. At a
    /// width of 300, half way is 28 + 244 * 0.5 = 150.
    /// </summary>
    private float HandleAt => HandleRadius + Way * Share;

    /// <summary>
    /// With equal limits the share is 0, which avoids a division by zero.
    /// </summary>
    private float Share => _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;

    private float Way => Width - 2 * HandleRadius;

    /// <summary>Sets the value without raising the event.</summary>
    public void SetValueWithoutNotify(float value)
    {
        _value = Math.Clamp(value, _minimum, _maximum);
        Redraw();
    }

    public override void PointerDown(PointerEvent pointer)
    {
        base.PointerDown(pointer);
        Follow(pointer);
    }

    public override bool KeyDown(Key key, KeyModifiers modifiers)
    {
        if (key is not (Key.Left or Key.Right) || !InteractableInTree)
            return false;
        // A twentieth of the range for each key event, so 0.05 from 0 to 1. At a limit the setter
        // clamps, and the key still counts as handled.
        Value += (_maximum - _minimum) / Steps * (key == Key.Left ? -1 : 1);
        return true;
    }

    /// <summary>
    /// Takes mostly sideways drags only; an exact diagonal is refused too.
    /// </summary>
    public bool TakesDrag(Vector2 direction) => InteractableInTree && Math.Abs(direction.X) > Math.Abs(direction.Y);

    public void BeginDrag(PointerEvent pointer) { }

    public void Drag(PointerEvent pointer) => Follow(pointer);

    public void EndDrag(PointerEvent pointer) { }

    protected override void DrawGround(SKCanvas canvas)
    {
        bool off = !InteractableInTree;
        float middle = Height / 2, x = HandleAt, top = middle - TrackHeight / 2;
        canvas.DrawRoundRect(0, top, Width, TrackHeight, TrackHeight / 2, TrackHeight / 2, Brush.Fill(Palette.Default_3));
        canvas.DrawRoundRect(0, top, x, TrackHeight, TrackHeight / 2, TrackHeight / 2, Brush.Fill(off ? Palette.TextDiamond5 : Palette.Light));
        canvas.DrawCircle(x, middle, HandleRadius, Brush.Fill(off ? Palette.TextDiamond5 : Palette.ToggleOff));
        // The stroke lies half on each side of its path, so the smaller radius keeps the edge
        // within the handle.
        if (!off)
            canvas.DrawCircle(x, middle, HandleRadius - EdgeWidth / 2, Brush.Stroke(Palette.ToggleEdge, EdgeWidth));
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        for (int mark = -1; mark <= 1; mark++)
            canvas.DrawRect(HandleAt + mark * MarkDistance - MarkWidth / 2, (Height - MarkHeight) / 2, MarkWidth, MarkHeight, Brush.Fill(Palette.Ink.Fade(0.5f)));
    }

    /// <summary>No sound, as the handle already moves with the pointer.</summary>
    protected override void OnPressing() { }

    private void Follow(PointerEvent pointer)
    {
        // The reverse of HandleAt: at a width of 300, x = 150 gives (150 - 28) / 244 = 0.5 of the
        // range. Positions beyond the ends are clamped by Value.
        if (InteractableInTree && Way > 0)
            Value = _minimum + (_maximum - _minimum) * (FromCanvas(pointer.Position).X - HandleRadius) / Way;
    }
}
