/*
 * Draws a checkbox whose filled ground and check mark fade in together as Turned goes from 0 to 1.
 * OnTurned sets the mark's opacity, while DrawGround reads Turned for the ground.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;

namespace Zarn.UI.Fields;

/// <summary>A checkbox, for choosing several of many options.</summary>
public sealed class Toggle : TwoWayButton
{
    private const float Side = 64, Radius = 8, Line = 4;

    private readonly Icon _check = new(MaterialIconKind.CheckBold, Palette.OnLight, 44) { Place = Place.Centre(44, 44) };

    public Toggle(bool isOn = false) : base(isOn)
    {
        (Width, Height) = (72, 72);
        Children = [_check];
    }

    protected override void OnTurned()
    {
        _check.Opacity = Turned;
        base.OnTurned();
    }

    protected override Outline Outline => new(new Area((Width - Side) / 2, (Height - Side) / 2, (Width + Side) / 2, (Height + Side) / 2), Radius);

    /// <summary>
    /// When on, the touch lies over the light ground, so it changes colour but keeps the strength
    /// of the base's touch.
    /// </summary>
    protected override Color Touch => IsOn ? Palette.OnLight.GetColor().Fade(base.Touch.A) : base.Touch;

    protected override void DrawGround(SKCanvas canvas)
    {
        float at = (Width - Side) / 2;
        Color ground = State == ControlState.Disabled ? Palette.TextDiamond5.GetColor() : Palette.Light.GetColor();
        // Inset by half the line, so that the stroke's outer edge meets the 64 square that the
        // ground fills.
        canvas.DrawRoundRect(at + Line / 2, at + Line / 2, Side - Line, Side - Line, Radius, Radius, Brush.Stroke(Palette.Default_4, Line));
        if (Turned > 0)
            canvas.DrawRoundRect(at, at, Side, Side, Radius, Radius, Brush.Fill(ground.Fade(Turned)));
    }
}
