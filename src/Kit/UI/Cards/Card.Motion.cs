using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Sounds;

namespace Zarn.UI.Cards;

/// <summary>The movements of a card: it turns over, rises from its place, leans back, and a light passes over it.</summary>
public sealed partial class Card
{
    // The distance of the eye for the perspective, in card widths.
    private const float EyeDistance = 5, NearerHalfway = 0.06f, ShortestTurn = 0.16f;
    private const float RestingHeight = 8, ShadowOffset = 16, ShadowBlur = 40, ShadowStrength = 0.4f;

    private static readonly Ease _turning = Eases.Bezier(0.4f, 0, 0.2f, 1);
    private static readonly Pace _passing = new(0.5f, Eases.Linear);
    private static readonly SKMaskFilter _blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, ShadowBlur / 2);

    private Tween? _turn;
    private float _turnedTo;

    /// <summary>Whether the back is visible.</summary>
    public bool IsTurned
    {
        get => Angle >= 90;
        set
        {
            _turn?.Kill();
            Angle = _turnedTo = value ? 180 : 0;
        }
    }

    /// <summary>Whether the back will be visible when the card has stopped turning.</summary>
    public bool TurnsToBack => _turnedTo >= 90;

    /// <summary>How high the card is above its place. Above the usual height it throws a shadow.</summary>
    internal float Lift { get; set => Redraw(ref field, value); }

    /// <summary>The size of the card, in relation to its place.</summary>
    internal float Growth { get; set => Redraw(ref field, value); } = 1;

    /// <summary>How far the card leans back on the right and at the bottom, in degrees.</summary>
    internal Vector2 Lean { get; set => Redraw(ref field, value); }

    /// <summary>The light that passes over the card: its middle, in card widths, and its strength.</summary>
    internal (float At, float Strength) Gleam { get; set => Redraw(ref field, value); }

    /// <summary>How far the card is turned. Below 90 degrees the front is visible, from there on the back.</summary>
    private float Angle
    {
        get;
        set
        {
            bool changesSide = value >= 90 != field >= 90;
            Redraw(ref field, value);
            if (changesSide)
                Print();
        }
    }

    private protected override bool StandsStill => Lift is 0 or RestingHeight;

    private bool IsFlat => Angle is 0 or 180 && Lift == 0 && Growth == 1 && Lean == Vector2.Zero;

    /// <summary>Turns the card over. If it is already turning, it goes back.</summary>
    public Tween Turn()
    {
        this.PlaySfx(Sfx.CardFlip);
        _turnedTo = 180 - _turnedTo;
        float way = MathF.Abs(_turnedTo - Angle) / 180;
        _turn?.Kill();
        return _turn = this.Animate(() => Angle, value => Angle = value, _turnedTo, new Pace(MathF.Max(ShortestTurn, Motions.Screen.Seconds * way), _turning));
    }

    /// <summary>Lets a light pass over the whole card once.</summary>
    internal Tween Shine()
    {
        const float before = -0.5f, behind = 1.5f;
        return this.Animate(static () => before, at => Gleam = (at, at < behind ? 1 : 0), behind, _passing);
    }

    /// <summary>Transforms the canvas so that the card is drawn in its present position.</summary>
    private void Pose(SKCanvas canvas)
    {
        if (IsFlat)
            return;
        float angle = Radians(Angle), around = Radians((IsTurned ? Angle - 180 : Angle) + Lean.X), over = Radians(Lean.Y);
        float scale = (1 + NearerHalfway * MathF.Sin(angle)) * Growth, eye = EyeDistance * Width;
        SKMatrix pose = SKMatrix.Identity;
        (pose.ScaleX, pose.ScaleY) = (scale * MathF.Cos(around), scale * MathF.Cos(over));
        (pose.Persp0, pose.Persp1) = (scale * MathF.Sin(around) / eye, scale * MathF.Sin(over) / eye);
        float x = Width / 2, y = HeightOf(Width) / 2;
        canvas.Translate(x, y - Lift);
        canvas.Concat(pose);
        canvas.Translate(-x, -y);
    }

    private void DrawShadow(SKCanvas canvas, CardMaterial material)
    {
        float strength = Math.Clamp((Lift - RestingHeight) / RestingHeight, 0, 1);
        if (strength <= 0)
            return;
        int saved = canvas.Save();
        canvas.Translate(0, ShadowOffset);
        canvas.Scale(Width / CardMaterial.Width);
        SKPaint paint = Brush.Fill(Color.Rgb(0).Fade(ShadowStrength * strength));
        paint.MaskFilter = _blur;
        canvas.DrawPath(material.Outline, paint);
        paint.MaskFilter = null;
        canvas.RestoreToCount(saved);
    }

    /// <summary>Draws the light. While the card turns, the light moves with it.</summary>
    private void DrawGleam(SKCanvas canvas, CardMaterial material)
    {
        (float at, float strength) = Angle is 0 or 180 ? Gleam : (MathF.Abs(Angle - 90) / 45 - 0.5f, 1);
        if (strength > 0)
            CardGleam.Draw(canvas, material, Width, at, strength);
    }

    private static float Radians(float degrees) => degrees * MathF.PI / 180;
}
