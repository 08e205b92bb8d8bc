using System.Numerics;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.UI.Colors;

namespace Zarn.UI.Fields;

/// <summary>A value to be set by dragging its handle, or by pressing where it should be.</summary>
public sealed class Slider : Element, IPointerDown, IPointerDrag
{
    private const float TouchHeight = 72, TrackHeight = 12, HandleRadius = 28;
    private const float MarkWidth = 4, MarkHeight = 20, MarkDistance = 10;

    private readonly float _minimum, _maximum;
    private float _value;

    /// <summary>From 0 to 1 unless told otherwise.</summary>
    public Slider(float value = 0, float minimum = 0, float maximum = 1)
    {
        (_minimum, _maximum) = (minimum, maximum);
        _value = Math.Clamp(value, minimum, maximum);
        Place = Place.Top(height: TouchHeight);
    }

    /// <summary>Raised with the new value at every change.</summary>
    public event Action<float>? Changed;

    /// <summary>The value, kept inside its limits. <see cref="SetValueWithoutNotify"/> sets it silently.</summary>
    public float Value
    {
        get => _value;
        set
        {
            float before = _value;
            SetValueWithoutNotify(value);
            if (_value != before) Guard.Raise(Changed, _value);
        }
    }

    private float Share => _maximum > _minimum ? (_value - _minimum) / (_maximum - _minimum) : 0;

    private float Way => Width - 2 * HandleRadius;

    /// <summary>Shows a value and tells nobody.</summary>
    public void SetValueWithoutNotify(float value)
    {
        _value = Math.Clamp(value, _minimum, _maximum);
        Redraw();
    }

    /// <inheritdoc/>
    public void PointerDown(PointerEvent pointer) => Follow(pointer);

    /// <inheritdoc/>
    public bool TakesDrag(Vector2 direction) => InteractableInTree && Math.Abs(direction.X) > Math.Abs(direction.Y);

    /// <inheritdoc/>
    public void BeginDrag(PointerEvent pointer) { }

    /// <inheritdoc/>
    public void Drag(PointerEvent pointer) => Follow(pointer);

    /// <inheritdoc/>
    public void EndDrag(PointerEvent pointer) { }

    /// <inheritdoc/>
    protected override void Draw(SKCanvas canvas)
    {
        bool off = !InteractableInTree;
        float middle = Height / 2, x = HandleRadius + Way * Share, top = middle - TrackHeight / 2;
        canvas.DrawRoundRect(0, top, Width, TrackHeight, TrackHeight / 2, TrackHeight / 2, Brush.Fill(Palette.Default_3));
        canvas.DrawRoundRect(0, top, x, TrackHeight, TrackHeight / 2, TrackHeight / 2, Brush.Fill(off ? Palette.TextDiamond5 : Palette.Light));
        canvas.DrawCircle(x, middle, HandleRadius, Brush.Fill(off ? Palette.TextDiamond5 : Palette.ToggleOff));
        for (int mark = -1; mark <= 1; mark++)
            canvas.DrawRect(x + mark * MarkDistance - MarkWidth / 2, middle - MarkHeight / 2, MarkWidth, MarkHeight, Brush.Fill(Palette.Ink.Fade(0.5f)));
    }

    /// <inheritdoc/>
    protected override void OnInteractableChanged() => Redraw();

    private void Follow(PointerEvent pointer)
    {
        if (InteractableInTree && Way > 0) Value = _minimum + (_maximum - _minimum) * (FromCanvas(pointer.Position).X - HandleRadius) / Way;
    }
}
