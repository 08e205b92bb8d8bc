/*
 * Shows an on/off state as a handle that slides along a track, grows and gains a glow. OnTurned
 * derives the handle and the glow from Turned, where 0 is off and 1 is on, and DrawGround mixes
 * the track's colour from the same number, so they stay in step.
 */
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.Storage;

namespace Zarn.UI.Fields;

/// <summary>A switch whose handle is lit when it is on.</summary>
public sealed class SliderToggle : TwoWayButton
{
    private const float TrackHeight = 48, HandleOff = 52, HandleOn = 64, Glare = 112, OffAt = 28, OnAt = 88, Edge = 4;

    private readonly Glow _glow = new(Palette.Lamp.Fade(0.7f)) { Place = AroundMiddle(Glare) };
    private readonly Box _handle = new(Palette.ToggleOff, HandleOn / 2) { Place = AroundMiddle(HandleOn), Outline = Palette.ToggleEdge };

    public SliderToggle(bool isOn = false) : base(isOn)
    {
        Place = Place.At(0, 0, 120, 72);
        Children = [_glow, _handle];
        OnToggle += Shine;
    }

    /// <summary>Turns a setting, and follows it.</summary>
    public SliderToggle(Setting setting) : this(setting.IsOn)
    {
        // Binds both ways: a toggle writes the setting, and a change of the setting comes back
        // through IsOn.
        OnToggle += isOn => setting.IsOn = isOn;
        Follow(setting, isOn => IsOn = isOn);
    }

    protected override Outline Outline => new(new Area(0, (Height - TrackHeight) / 2, Width, (Height + TrackHeight) / 2), TrackHeight / 2);

    protected override void DrawGround(SKCanvas canvas)
    {
        Color track = State == ControlState.Disabled ? Palette.ButtonDisabled.GetColor()
            : Palette.Default_3.GetColor().Mix(Palette.ToggleOn.GetColor(), Turned);
        canvas.DrawRoundRect(0, (Height - TrackHeight) / 2, Width, TrackHeight, TrackHeight / 2, TrackHeight / 2, Brush.Fill(track));
    }

    protected override void OnStateChanged()
    {
        // Fill, edge and glow also depend on being disabled, so they are set again even when
        // Turned stays the same.
        OnTurned();
        base.OnStateChanged();
    }

    protected override void OnTurned()
    {
        bool off = State == ControlState.Disabled;
        _handle.Position = _glow.Position = new(OffAt + (OnAt - OffAt) * Turned, 0);
        // The handle is laid out at its larger size and scaled down: 52 / 64 = 0.8125 when off, 1
        // when on.
        _handle.Scale = new((HandleOff + (HandleOn - HandleOff) * Turned) / HandleOn);
        _handle.Fill = off ? Palette.TextDiamond5 : Turned == 0 ? Palette.ToggleOff : Palette.ToggleOff.GetColor().Mix(Palette.Lamp, Turned);
        _handle.OutlineWidth = off ? 0 : Edge * (1 - Turned);
        _glow.Opacity = off ? 0 : Turned;
        base.OnTurned();
    }

    private void Shine(bool isOn)
    {
        if (isOn)
            _handle.LightUp();
    }

    /// <summary>
    /// With the pivot in the middle, the handle and the larger glow share one position and stay
    /// concentric while the handle scales.
    /// </summary>
    private static Place AroundMiddle(float size) => Place.Left(0, size, size) with { Pivot = new(0.5f) };
}
